/*
 * Turns a draft file into an attachment record that can be shown before the server has answered.
 */
import { showsVideo, type DraftAttachment } from "@/compose/attachments/draftAttachment";
import type { Attachment } from "@/media/records";

let made = 0;

/** An uploaded file as it stands in a comment that is being sent. */
export function draftAttachment(draft: DraftAttachment, position: number): Attachment {
  // The ids run -1, -2 and so on across all comments, so two files shown at once don't share one.
  made += 1;
  const isVideo = showsVideo(draft);
  return {
    id: -made,
    uploadId: draft.uploadId ?? 0,
    kind: draft.isImage ? "image" : isVideo ? "video" : "file",
    position,
    status: isVideo ? "processing" : "ready",
    url: draft.uri,
    renditions: null,
    posterUrl: null,
    hlsUrl: null,
    durationSeconds: null,
    filename: draft.name,
    contentType: draft.type,
    filesize: 0,
    width: null,
    height: null,
  };
}
