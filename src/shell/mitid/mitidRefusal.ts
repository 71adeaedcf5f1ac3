import type { StoredMitidFlow } from "./MitidFlow";

/** How long a verification may take, from its start to the user's return. */
const TIME_LIMIT_MS = 15 * 60 * 1000;

/** Why a return doesn't belong to the verification that this user started here a short while ago; null when it does. */
export function mitidRefusal(
  flow: StoredMitidFlow | null,
  state: string | undefined,
  userId: number,
  now: number,
): "flowExpired" | "stateMismatch" | null {
  if (!flow || flow.userId !== userId) return "flowExpired";
  const age = now - flow.startedAt;
  if (age < 0 || age >= TIME_LIMIT_MS) return "flowExpired";
  return flow.state === state ? null : "stateMismatch";
}
