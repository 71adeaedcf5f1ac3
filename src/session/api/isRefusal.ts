import { answeredWith } from "./ApiError";

/** These answers stay the same: the session is over, or what was asked for can't be reached by this user (any more). */
export function isRefusal(error: unknown): boolean {
  return answeredWith(error, 401, 403, 404, 410);
}
