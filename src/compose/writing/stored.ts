import { newDraft, type DraftAttachment } from "@/compose/attachments/draftAttachment";
import type { UploadList } from "@/compose/attachments/UploadList";
import { isUnanswered } from "@/session/api/keptSend";
import type { Unanswered } from "@/session/api/sendOnce";
import { type Draft, isDraft } from "@/session/drafts";
import { isNumber, isOn, isText, orNull, recordOf } from "@/ui/forms/draftValues";

// The draft of what is written: first what stands in the field, and under `unsent` what waits beside it, in the same form.

interface Storable<Content extends object> {
  content: Content;
  files: UploadList;
  unanswered: Unanswered | null;
}

export function asStored<Content extends object>({ content, files, unanswered }: Storable<Content>) {
  return { ...content, files: files.state.get().drafts.filter(isKept), unanswered, at: Date.now() };
}

export function storedIn(draft: Draft): Draft[] {
  return [draft, ...(Array.isArray(draft.unsent) ? draft.unsent.filter(isDraft) : [])];
}

export function unansweredOf({ unanswered }: Draft): Unanswered | null {
  return isUnanswered(unanswered) ? unanswered : null;
}

/** The files of a draft, as new ones of this run. */
export function filesOf({ files }: Record<string, unknown>): DraftAttachment[] {
  if (!Array.isArray(files)) return [];
  return files.filter(isFile).map(({ uploadId, ...file }) => ({
    ...newDraft(file, file),
    progress: 1,
    uploadId,
    failed: uploadId === null,
  }));
}

/** The server has it, or the phone has what is to be sent. */
function isKept({ uploadId, prepare, uri }: DraftAttachment): boolean {
  return uploadId !== null || (!prepare && uri.startsWith("file:"));
}

const isFile = recordOf<Omit<DraftAttachment, "key" | "progress" | "failed" | "prepare">>({
  uri: isText,
  name: isText,
  type: isText,
  isImage: isOn,
  isVideo: isOn,
  duration: orNull(isNumber),
  uploadId: orNull(isNumber),
});
