import { newDraft, type DraftAttachment } from "@/compose/attachments/draftAttachment";
import { isUnanswered } from "@/session/api/keptSend";
import type { SendMemory, Unanswered } from "@/session/api/sendOnce";
import { type Draft, isDraft } from "@/session/drafts";
import { isNumber, isOn, isText, orNull, recordOf } from "@/ui/forms/draftValues";

// The draft of what is written: first what stands in the field, and under `unsent` what waits beside it, in the same form.

interface Piece<Content extends object> {
  content: Content;
  files: readonly DraftAttachment[];
  memory: SendMemory;
}

export function asPiece<Content extends object>({ content, files, memory }: Piece<Content>) {
  return { ...content, files: files.filter(isUploaded), unanswered: memory.get(), at: Date.now() };
}

export function piecesOf(draft: Draft): Draft[] {
  return [draft, ...(Array.isArray(draft.unsent) ? draft.unsent.filter(isDraft) : [])];
}

export function unansweredOf({ unanswered }: Draft): Unanswered | null {
  return isUnanswered(unanswered) ? unanswered : null;
}

/** The files of a draft, as new ones of this run. */
export function filesOf({ files }: Draft): DraftAttachment[] {
  if (!Array.isArray(files)) return [];
  return files
    .filter(isFile)
    .map(({ uploadId, ...file }) => ({ ...newDraft(file, file), progress: 1, uploadId }));
}

export function isUploaded({ uploadId }: DraftAttachment): boolean {
  return uploadId !== null;
}

const isFile = recordOf<Omit<DraftAttachment, "key" | "progress" | "failed" | "prepare">>({
  uri: isText,
  name: isText,
  type: isText,
  isImage: isOn,
  isVideo: isOn,
  duration: orNull(isNumber),
  uploadId: isNumber,
});
