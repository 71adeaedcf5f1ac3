import { ApiError, isPage } from "./ApiError";

/** Whether the server may have carried out a request that failed. Sent again, it needs the same idempotency key. */
export function mayHaveArrived(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 0 || error.status >= 500 || isPage(error.body));
}
