import { ApiError } from "@/session/api/ApiError";

/** The server doesn't let the viewer see this, or says that there is nothing. */
export function refused(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 404 || error.status === 403);
}
