import { createReadStream, statSync } from "node:fs";
import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from "node:http";

/** Sends a file, or the part of it that a player asks for: without parts, a film can't be wound. */
export function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  headers: OutgoingHttpHeaders,
): void {
  const { size } = statSync(path);
  const [, from = "", to = ""] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? "") ?? [];
  const start = Number(from);
  const end = Math.min(Number(to || Infinity), size - 1);
  if (from === "" || start > end) {
    response.writeHead(200, { ...headers, "accept-ranges": "bytes", "content-length": size });
    createReadStream(path).pipe(response);
    return;
  }
  const part = { "content-range": `bytes ${start}-${end}/${size}`, "content-length": end - start + 1 };
  response.writeHead(206, { ...headers, ...part });
  createReadStream(path, { start, end }).pipe(response);
}
