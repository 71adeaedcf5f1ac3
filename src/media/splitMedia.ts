import type { Attachment } from "./records";

/** A list of attachments by how they are shown, each part in the order of the list. */
export interface MediaSplit {
  /** Cells of the picture grid. */
  grid: Attachment[];
  /** Players of their own, or placeholders for videos that aren't ready. */
  videos: Attachment[];
  /** Chips. */
  files: Attachment[];
}

/** Sorts attachments by how they are shown. A lone video gets a player of its own, not a cell. */
export function splitMedia(attachments: readonly Attachment[]): MediaSplit {
  const media = attachments.filter(isShowable);
  const loneVideo = media.length === 1 && media[0]?.kind === "video";
  const grid = loneVideo ? [] : media;
  return {
    grid,
    videos: attachments.filter((attachment) => attachment.kind === "video" && !grid.includes(attachment)),
    files: attachments.filter(isReadyFile),
  };
}

function isShowable({ kind, status, url, hlsUrl }: Attachment): boolean {
  if (status !== "ready") return false;
  if (kind === "image") return Boolean(url);
  return kind === "video" && Boolean(hlsUrl ?? url);
}

function isReadyFile({ kind, status, url }: Attachment): boolean {
  return (kind === "audio" || kind === "file") && status === "ready" && Boolean(url);
}
