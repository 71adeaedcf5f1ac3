import type { Attachment } from "@/media/records";
import { mediaUrl } from "@/ui/mediaUrl";
import type { DraftAttachment } from "./draftAttachment";

/** A saved attachment as a finished draft, so that an edit keeps what was uploaded before. */
export function attachmentDraft(attachment: Attachment): DraftAttachment {
  const { uploadId, filename, contentType, kind, renditions, posterUrl, url } = attachment;
  return {
    key: `a${uploadId}`,
    uri: mediaUrl(renditions?.thumb || posterUrl || url) ?? "",
    name: filename,
    type: contentType ?? "application/octet-stream",
    isImage: kind === "image",
    isVideo: false,
    duration: null,
    progress: 1,
    uploadId,
    failed: false,
  };
}
