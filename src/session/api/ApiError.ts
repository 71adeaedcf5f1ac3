import { isRecord } from "../isRecord";

/** Raised for every answer outside 200 to 299, and for no answer at all (status 0). */
export class ApiError extends Error {
  override readonly name = "ApiError";

  constructor(
    readonly status: number,
    /** What the server sent: usually an `ApiErrorBody`, but a proxy may have answered with anything. */
    readonly body: unknown,
  ) {
    super(`API ${status}`);
  }
}

/** The server's stable name for what went wrong, when the body holds one. */
export function errorCode(body: unknown): string | null {
  const error = isRecord(body) ? body.error : null;
  return isRecord(error) && typeof error.code === "string" ? error.code : null;
}
