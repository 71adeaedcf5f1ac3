import type { ServerResponse } from "node:http";

/** Sends the picture of an emoji, which its path names by code points. The browser's own font draws it. */
export function sendEmoji(response: ServerResponse, path: string): void {
  const [, key] = /^\/emoji\/noto\/([0-9a-f]+(?:-[0-9a-f]+)*)\.webp$/.exec(path) ?? [];
  if (key === undefined) return void response.writeHead(404).end();
  const characters = key.replace(/[0-9a-f]+/g, (point) => `&#x${point};`).replaceAll("-", "");
  response.writeHead(200, { "content-type": "image/svg+xml", "cache-control": "max-age=3600" });
  response.end(
    `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 100 100"><text x="50" y="82" font-size="84" text-anchor="middle">${characters}&#xfe0f;</text></svg>`,
  );
}
