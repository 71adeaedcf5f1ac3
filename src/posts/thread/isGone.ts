import { answeredWith } from "@/session/api/ApiError";

/** The statuses with which the server says that the viewer can no longer reach a record. */
export const GONE: readonly number[] = [403, 404, 410];

export function isGone(error: unknown): boolean {
  return answeredWith(error, ...GONE);
}
