import { isRecord } from "../isRecord";
import { ApiError } from "./ApiError";

/** What a screen says of a failed request: the server's own words where it sent some, else `fallback`. */
export function serverMessage(error: unknown, fallback: string): string {
  const body = error instanceof ApiError && isRecord(error.body) ? error.body.error : null;
  if (!isRecord(body)) return fallback;
  const fields = fieldTexts(body.fields);
  if (fields.length > 0) return fields.join(" ");
  // Where the server has nothing to say, its web layer puts the bare status.
  const { message } = body;
  return typeof message === "string" && message !== "" && !/^HTTP \d/.test(message) ? message : fallback;
}

function fieldTexts(fields: unknown): string[] {
  if (!Array.isArray(fields)) return [];
  const texts = fields.map((field: unknown) =>
    isRecord(field) && typeof field.message === "string" ? field.message.trim() : "",
  );
  return [...new Set(texts)].filter(Boolean);
}
