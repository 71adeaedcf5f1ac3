import { ApiError } from "./api/ApiError";

/** The request failed because its session is over. The app has signed out by then: asking again is no use. */
export function isSignedOut(error: unknown): boolean {
  return error instanceof ApiError && error.status === 401;
}
