import type { Attachment } from "@/media/records";

type Source = Pick<Attachment, "kind" | "status" | "url" | "hlsUrl">;

/** What can be shown of the files in a group's posts: its pictures, and its films, of which some are only streamed. */
export function galleryItems<Entry extends Source>(entries: readonly Entry[]): Entry[] {
  return entries.filter(
    ({ kind, status, url, hlsUrl }) =>
      status === "ready" && (kind === "image" ? !!url : kind === "video" && !!(hlsUrl || url)),
  );
}
