import { ApiError } from "./ApiError";

/** Whether the server says that something isn't there (any more). A refusal (403) never means that. */
export function isGone(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 404 || error.status === 410);
}
