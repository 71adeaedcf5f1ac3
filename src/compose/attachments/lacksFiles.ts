import { ApiError, errorCode } from "@/session/api/ApiError";

/** Whether the server has given up the uploads of what was sent: it keeps nothing for long that belongs to nothing. */
export function lacksFiles(error: unknown): boolean {
  return error instanceof ApiError && errorCode(error.body) === "attachmentNotOwned";
}
