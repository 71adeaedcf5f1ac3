import { answeredWith } from "./ApiError";

/** Whether the server says that something isn't there (any more). A refusal (403) never means that. */
export function isGone(error: unknown): boolean {
  return answeredWith(error, 404, 410);
}
