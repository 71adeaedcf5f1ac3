import { answeredWith, ApiError, isPage } from "./ApiError";

/** Whether the server may have carried out a request that failed. Sent again, it needs the same idempotency key. */
export function mayHaveArrived(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 0 || error.status >= 500 || isPage(error.body));
}

/** The same, or the try before it: a session that has ended, and a server without time, say nothing of that one. */
export function leavesOpen(error: unknown): boolean {
  return mayHaveArrived(error) || answeredWith(error, 401, 429);
}
