import { answeredWith } from "@/session/api/ApiError";

/** The server doesn't let the viewer see this, or says that there is nothing. */
export function refused(error: unknown): boolean {
  return answeredWith(error, 403, 404);
}
