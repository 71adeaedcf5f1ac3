import type { FilmSource } from "@/platform/pictures/Film";
import { mediaUrl } from "@/ui/mediaUrl";
import type { Attachment } from "../records";

/** What a player loads for a saved video; null when there is nothing to play. */
export function videoSource({ hlsUrl, url }: Pick<Attachment, "hlsUrl" | "url">): FilmSource | null {
  const uri = mediaUrl(hlsUrl || url);
  return uri === null ? null : { uri, contentType: hlsUrl ? "hls" : "auto" };
}
