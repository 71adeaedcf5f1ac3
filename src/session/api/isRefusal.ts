import { ApiError } from "./ApiError";

/** These answers stay the same: the session is over, or what was asked for can't be reached by this user (any more). */
const FINAL_STATUSES = [401, 403, 404, 410];

export function isRefusal(error: unknown): boolean {
  return error instanceof ApiError && FINAL_STATUSES.includes(error.status);
}
