import { encoded } from "@/session/api/seg";
/** The video site's host that sets no cookies before a video plays. */
const EMBED_HOST = "www.youtube-nocookie.com";

/** A page that is nothing but a video's player. */
export function youTubePage(videoId: string): string {
  const player = `https://${EMBED_HOST}/embed/${encoded(videoId)}?autoplay=1&amp;playsinline=1`;
  return `<!doctype html>
<html>
<head>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body { margin: 0; height: 100%; background: #000 } iframe { width: 100%; height: 100%; border: 0 }</style>
</head>
<body>
<iframe src="${player}" allow="autoplay; encrypted-media; fullscreen; picture-in-picture" allowfullscreen></iframe>
</body>
</html>`;
}
