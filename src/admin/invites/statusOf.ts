import { ApiError } from "@/session/api/ApiError";

/** What the server has answered a request that failed; 0 when no answer came. */
export function statusOf(error: unknown): number {
  return error instanceof ApiError ? error.status : 0;
}
