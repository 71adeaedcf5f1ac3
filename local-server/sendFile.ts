/*
 * Answers a request with a file from disk, whole or as one byte range, and tells whether a path is
 * a file. The path must exist when sendFile is called: statSync throws on a missing one, before
 * any header is written.
 */
import { createReadStream, statSync } from "node:fs";
import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from "node:http";
import { extname } from "node:path";

const CONTENT_TYPES: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".ico": "image/x-icon",
  ".ttf": "font/ttf",
  ".woff2": "font/woff2",
  ".webm": "video/webm",
  ".mp3": "audio/mpeg",
  ".pdf": "application/pdf",
};

export function isFile(path: string): boolean {
  return statSync(path, { throwIfNoEntry: false })?.isFile() ?? false;
}

/** Sends a file, or the part of it that a player asks for: without parts, a film can't be wound. */
export function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  more: OutgoingHttpHeaders = {},
): void {
  const type = CONTENT_TYPES[extname(path)] ?? "application/octet-stream";
  const headers = { "content-type": type, "accept-ranges": "bytes", ...more };
  const { size } = statSync(path);
  const [, from = "", to = ""] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? "") ?? [];
  const start = Number(from);
  // Both ends are included, and an open end or one past the file becomes the last byte: of 1000
  // bytes, `bytes=200-` gives 200 to 999, a length of 800.
  const end = Math.min(Number(to || Infinity), size - 1);
  // No header, several ranges, `bytes=-500` or a start past the last byte gets the whole file with
  // 200.
  if (from === "" || start > end) {
    response.writeHead(200, { ...headers, "content-length": size });
    createReadStream(path).pipe(response);
    return;
  }
  const part = { "content-range": `bytes ${start}-${end}/${size}`, "content-length": end - start + 1 };
  response.writeHead(206, { ...headers, ...part });
  createReadStream(path, { start, end }).pipe(response);
}
