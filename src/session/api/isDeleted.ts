import { ApiError } from "./ApiError";

/** For whoever wanted to delete a record, this answer is a success: an earlier one may have been lost. */
export function isDeleted(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 404 || error.status === 410);
}
