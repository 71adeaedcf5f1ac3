import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join } from "node:path";
import { isFile, sendFile } from "./sendFile";

/** The path under which the browser client lives, beside the server's own pages. */
export const CLIENT_PATH = "/app";

/** Sends a file of the exported client, or its start page for every path that is one of its routes. */
export function sendClientFile(
  folder: string,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): void {
  const inside = path.slice(CLIENT_PATH.length);
  const wanted = join(folder, inside);
  const exists = wanted.startsWith(folder) && isFile(wanted);
  const isBuilt = inside.startsWith("/_expo");
  if (!exists && isBuilt && extname(inside) !== "") {
    response.writeHead(404).end();
    return;
  }
  sendFile(request, response, exists ? wanted : join(folder, "index.html"), {
    // The export names its files after their content; only the start page changes under its name.
    "cache-control": exists && isBuilt ? "public, max-age=31536000, immutable" : "no-cache",
  });
}
