import { useQuery } from "@tanstack/react-query";
import { attachmentDraft } from "@/compose/attachments/attachmentDraft";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { mentionNames } from "@/compose/text/mentionNames";
import { fromMarkdown } from "@/compose/text/mentions";
import { Writing } from "@/compose/writing/Writing";
import type { Comment } from "@/posts/records";
import { commentText } from "@/posts/thread/commentText";
import { onWipe } from "@/session/cache/wipe";
import { sameValue } from "@/ui/forms/sameValue";
import { COMMENT, type CommentWriting } from "./commentOn";

const EDIT = { ...COMMENT, stays: true };

/** By the comment that they change. */
const edits = new Map<number, CommentEdit>();
onWipe(() => edits.forEach(endEdit));
/** Of each comment, when the newest change that was sent had begun. */
const newest = new Map<number, number>();
let begunEdits = 0;

/** The change of a comment that is being written. */
export interface CommentEdit {
  comment: Comment;
  writing: CommentWriting;
  /** The comment as it was read, and what that filled the box with. */
  source: Comment;
  began: { text: string; dismissed: string | null; fileKeys: string };
  /** Its place among all. */
  order: number;
}

/** Begins to edit a comment, or goes on with it. The edit is null until the comment's own text is there. */
export function useCommentEdit(comment: Comment | null, read: (id: number) => Promise<Comment>) {
  const id = comment?.id ?? 0;
  const source = useQuery({
    queryKey: ["compose", "comment", id],
    queryFn: () => read(id),
    enabled: comment !== null,
    // Each edit begins with the comment as it is now, and none is disturbed by a newer copy.
    gcTime: 0,
    staleTime: Infinity,
    retry: false,
  });
  if (!comment) return { edit: null, error: null, isLoading: false };
  // Saved without its text, the comment would lose it.
  const lacksText = source.data && !source.data.bodyMarkdown && commentText(comment) !== "";
  const edit = source.data && !lacksText ? begin(comment, source.data) : null;
  return {
    edit,
    error: source.error ?? (lacksText ? new Error("no text") : null),
    isLoading: source.isLoading,
  };
}

/** Or goes on with the one that somebody has left. One in which nothing was changed begins anew. */
function begin(comment: Comment, source: Comment): CommentEdit {
  const { bodyMarkdown, attachments } = source;
  const begun = edits.get(comment.id);
  if (begun) {
    const { content, isSending } = begun.writing.state.get();
    const fileKeys = keysOf(begun.writing.files.state.get().drafts);
    if (begun.source === source || isSending || isEdited(begun, { ...content, fileKeys })) return begun;
  }
  const dismissed = comment.dismissedLinkPreviewUrl ?? null;
  const start = { ...fromMarkdown(bodyMarkdown ?? "", mentionNames(comment)), dismissed };
  const files = (attachments ?? []).map(attachmentDraft);
  const writing = new Writing(EDIT, null, start, files);
  const began = { text: start.text, dismissed, fileKeys: keysOf(files) };
  begunEdits += 1;
  const edit = { comment, writing, source, began, order: begunEdits };
  edits.set(comment.id, edit);
  return edit;
}

/** Whether the box holds something else `now` than it was filled with. */
export function isEdited(
  { began }: CommentEdit,
  { text, dismissed, fileKeys }: CommentEdit["began"],
): boolean {
  return !sameValue(began, { text, dismissed, fileKeys });
}

export function keysOf(files: readonly DraftAttachment[]): string {
  return files.map(({ key }) => key).join();
}

/** Whether it may still be sent: another try mustn't undo a newer change. */
export function isNewest({ comment, order }: CommentEdit): boolean {
  if (order < (newest.get(comment.id) ?? 0)) return false;
  newest.set(comment.id, order);
  return true;
}

/** It is saved, or given up. The boxes that show it see by its state that it has ended. */
export function endEdit(edit: CommentEdit): void {
  const { comment, writing } = edit;
  // Given up while it was being saved, it may have a successor by now.
  if (edits.get(comment.id) === edit) edits.delete(comment.id);
  writing.files.close();
  writing.end();
}
