import { ApiError } from "@/session/api/ApiError";
import { serverMessage } from "@/session/api/serverMessage";

/** What is said of a moderator's action that failed; `conflict` when somebody else was faster. */
export function failText(error: unknown, fallback: string, conflict?: string): string {
  if (conflict !== undefined && error instanceof ApiError && error.status === 409) return conflict;
  return serverMessage(error, fallback);
}
