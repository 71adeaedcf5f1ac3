import { isRecord } from "../isRecord";
import { ApiError } from "./ApiError";
import { serverMessage } from "./serverMessage";

/** What the server says of a pin that lies outside the country; null when something else has failed. */
export function pinProblem(error: unknown): string | null {
  const body = error instanceof ApiError && isRecord(error.body) ? error.body.error : null;
  if (!isRecord(body) || body.code !== "pinOutsideDenmark") return null;
  return serverMessage(error, "") || null;
}
