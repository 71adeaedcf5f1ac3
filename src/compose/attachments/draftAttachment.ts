import type { LocalFile } from "@/session/api/records";

/** The most attachments that anything holds when the server names no number of its own. */
export const MAX_ATTACHMENTS = 10;

/**
 * An attachment of something that is being written. It uploads while it has neither an `uploadId` nor `failed`.
 * One that was saved before has the address of a picture of it as its `uri`.
 */
export interface DraftAttachment extends LocalFile {
  /** Names it in lists: "d" and a number when it was picked in this run, "a" and its upload when it was saved. */
  key: string;
  isImage: boolean;
  /** A video that was picked in this run. A saved one is known by its type. */
  isVideo: boolean;
  /** Of a video, in seconds. */
  duration: number | null;
  /** From 0 to 1. */
  progress: number;
  uploadId: number | null;
  failed: boolean;
  /** Makes the file that is sent, as long as that isn't done: large pictures go out smaller. */
  prepare?: (signal: AbortSignal) => Promise<LocalFile>;
}

let made = 0;

export function newDraft(
  file: LocalFile,
  kind: Pick<DraftAttachment, "isImage" | "isVideo" | "duration" | "prepare">,
): DraftAttachment {
  made += 1;
  return { ...file, key: `d${made}`, ...kind, progress: 0, uploadId: null, failed: false };
}

/** Whether its file lies on the phone; a saved one is only a picture of what the server has. */
export function isOfThisRun(key: string): boolean {
  return key.startsWith("d");
}

export function isUploading({ uploadId, failed }: DraftAttachment): boolean {
  return uploadId === null && !failed;
}

/** Also true for a saved video, which an edit brings back. */
export function showsVideo({ isVideo, type }: DraftAttachment): boolean {
  return isVideo || type.startsWith("video/");
}
