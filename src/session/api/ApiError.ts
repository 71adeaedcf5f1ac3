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

/** Whether an answer isn't the server's JSON: somebody on the way may have given it. */
export function isPage(body: unknown): boolean {
  return typeof body === "string";
}

/**
 * Whether the server itself has answered with one of these statuses: for what follows from a record that is gone or
 * refused. A page in place of its answer tells nothing of the kind.
 */
export function answeredWith(error: unknown, ...statuses: readonly number[]): boolean {
  return error instanceof ApiError && !isPage(error.body) && statuses.includes(error.status);
}
