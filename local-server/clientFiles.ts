import { existsSync, statSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, normalize } from "node:path";
import { sendFile } from "./sendFile";

/** The path under which the browser client lives, beside the server's own pages. */
export const CLIENT_PATH = "/app";

export const CONTENT_TYPES: Record<string, string> = {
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

/** Sends a file of the exported client, or its start page for every path that is one of its routes. */
export function sendClientFile(
  folder: string,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): void {
  const inside = normalize(decodeURIComponent(path.slice(CLIENT_PATH.length))).replace(/^(\.\.[/\\])+/, "");
  const wanted = join(folder, inside);
  const exists = wanted.startsWith(folder) && existsSync(wanted) && statSync(wanted).isFile();
  if (!exists && extname(inside) !== "" && inside.startsWith("/_expo")) {
    response.writeHead(404).end();
    return;
  }
  const file = exists ? wanted : join(folder, "index.html");
  sendFile(request, response, file, {
    "content-type": CONTENT_TYPES[extname(file)] ?? "application/octet-stream",
    // The export names its files after their content; only the start page changes under its name.
    "cache-control":
      exists && inside.startsWith("/_expo") ? "public, max-age=31536000, immutable" : "no-cache",
  });
}
