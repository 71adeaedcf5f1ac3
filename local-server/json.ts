import type { IncomingMessage, ServerResponse } from "node:http";
import type { DemoAnswer } from "@/demo/area";
import { isRecord } from "@/session/isRecord";

/** The whole body of a request as JSON; undefined when there is none. Null when it can't be read. */
export async function readJson(
  request: IncomingMessage,
): Promise<Record<string, unknown> | undefined | null> {
  const pieces: Buffer[] = [];
  for await (const piece of request) pieces.push(piece as Buffer);
  const text = Buffer.concat(pieces).toString("utf8");
  return text === "" ? undefined : recordIn(text);
}

/** The record that a JSON text holds; null for any other text. */
export function recordIn(text: string): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : null;
  } catch {
    return null;
  }
}

export function sendJson(response: ServerResponse, { status, body }: DemoAnswer): void {
  response.writeHead(status, {
    "content-type": "application/json; charset=utf-8",
    "cache-control": "no-store",
  });
  response.end(body === null || status === 204 ? "" : JSON.stringify(body));
}
