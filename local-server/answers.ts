/*
 * Reads JSON bodies and writes JSON answers. The two builders data and refusal only shape an
 * Answer, for success and for failure; it goes out when it is given to sendJson.
 */
import type { IncomingMessage, ServerResponse } from "node:http";

/** The whole body of a request as JSON; undefined when there is none. Null when it can't be read. */
export async function jsonBody(
  request: IncomingMessage,
): Promise<Record<string, unknown> | undefined | null> {
  const pieces: Buffer[] = [];
  for await (const piece of request) pieces.push(piece as Buffer);
  // Joined before decoding, because a character of several bytes can be split between two pieces.
  const text = Buffer.concat(pieces).toString("utf8");
  if (text === "") return undefined;
  try {
    return JSON.parse(text) as Record<string, unknown>;
  } catch {
    return null;
  }
}

export interface Answer {
  status: number;
  body: unknown;
}

export function sendJson(response: ServerResponse, { status, body }: Answer): void {
  response.writeHead(status, {
    "content-type": "application/json; charset=utf-8",
    "cache-control": "no-store",
  });
  // A 204 has no body, and null would otherwise go out as the text "null".
  response.end(body === null || status === 204 ? "" : JSON.stringify(body));
}

export function data(record: unknown, status = 200): Answer {
  return { status, body: { data: record, meta: {} } };
}

export function refusal(status: number, code: string, message: string): Answer {
  return { status, body: { error: { code, message, fields: null, retryAfter: null }, meta: {} } };
}
