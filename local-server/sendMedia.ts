import type { IncomingMessage, ServerResponse } from "node:http";
import { samplePicture } from "@/demo/pictures/samplePicture";
import { isFile, sendFile } from "./sendFile";
import type { Uploads } from "./Uploads";

/** Sends what lies under `/media`: uploads, the sample films and sounds, and sample pictures, drawn as asked for. */
export function sendMedia(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  uploads: Uploads,
): void {
  if (uploads.send(request, response, path)) return;
  const sample = `public${path}`;
  if (isFile(sample)) return sendFile(request, response, sample);
  const [, key, width, height] = /^\/media\/(?:.*\/)?([^/]+)-(\d+)x(\d+)\.svg$/.exec(path) ?? [];
  if (key === undefined) return void response.writeHead(404).end();
  response.writeHead(200, { "content-type": "image/svg+xml", "cache-control": "max-age=3600" });
  response.end(samplePicture(key, Number(width), Number(height)));
}
