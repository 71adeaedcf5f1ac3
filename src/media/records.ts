/**
 * A saved attachment of a post, a comment or a message. Addresses may be paths on the server. A comment that
 * is still being sent shows attachments of its own: with negative ids and the local file as `url`.
 */
export interface Attachment {
  id: number;
  /** Names the file in requests: to keep it in an edited post, or to file it among a group's documents. */
  uploadId: number;
  kind: "image" | "video" | "audio" | "file";
  position: number;
  /** A video is "processing" while the server converts it. */
  status: "ready" | "processing" | "failed";
  /** Null for a video that exists only as a stream. */
  url: string | null;
  renditions: Renditions | null;
  posterUrl: string | null;
  /** A stream of the video; goes before `url`. */
  hlsUrl: string | null;
  durationSeconds: number | null;
  filename: string;
  contentType: string | null;
  /** In bytes; 0 when unknown. */
  filesize: number;
  width: number | null;
  height: number | null;
  /** The file is already among the group's documents. */
  inDocuments?: boolean;
}

/** Scaled copies of a picture. Where one is missing, the full picture stands in. */
export interface Renditions {
  thumb?: string;
  grid?: string;
  display?: string;
}
