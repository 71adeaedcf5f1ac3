/*
 * Joins the writing of comments to the thread's writes, for new comments and for edits. A new
 * comment is turned into a CommentInput by inputOf, both when it is sent and when the thread is
 * checked for its arrival. An edit takes its own path through saveEdit.
 */
import { commentComposerMessages } from "@/compose/commentComposerMessages";
import { writtenText } from "@/compose/composer/writtenText";
import { useSaveEdit, useSendWriting } from "@/compose/writing/useSendWriting";
import { useSettled } from "@/compose/writing/useSettled";
import type { Piece, Written } from "@/compose/writing/Writing";
import { closedPreview } from "@/posts/closedPreview";
import type { Comment } from "@/posts/records";
import type { CommentInput, ThreadWrites } from "@/posts/thread/threadWrites";
import { useT } from "@/ui/text/localisation";
import { commentMarkdown } from "./commentBody";
import { type CommentParts, commentOn } from "./commentOn";
import { draftAttachment } from "./draftAttachment";
import type { CommentEdit } from "./useCommentEdit";

interface Options {
  postId: number;
  writes: ThreadWrites;
  /** The thread as it was read last. */
  thread: readonly Comment[] | undefined;
  onSent: (commentId: number) => void;
}

/** Sends comments, and the changes of those that stand. */
export function useSendComment({ postId, writes, thread, onSent }: Options) {
  const t = useT(commentComposerMessages);
  const send = useSendWriting();
  const saveEdit = useSaveEdit();
  const own = commentOn(postId);

  const inputOf = ({ content, files }: Written<CommentParts>): CommentInput => {
    // The closed preview is worked out from the same markdown that is sent, so the two can't
    // disagree about the links.
    const bodyMarkdown = commentMarkdown(content);
    return {
      bodyMarkdown,
      displayText: writtenText(content.text),
      mentions: content.mentions,
      uploadIds: files.flatMap(({ uploadId }) => uploadId ?? []),
      attachments: files.map(draftAttachment),
      isAnonymous: content.isAnonymous,
      dismissedLinkPreviewUrl: closedPreview(bodyMarkdown, content.dismissed),
      postedTo: content.answers ?? postId,
    };
  };
  // This uses the same input and memory as create does, so a comment whose answer was lost can be
  // matched with what was sent.
  useSettled(own, (written) => writes.hasArrived(inputOf(written), written.memory), thread);

  return {
    /** Sends the comment that is written, or one that has failed. */
    create: (again?: Piece<CommentParts>) =>
      send(own, (written) => writes.create(inputOf(written), written.memory), t.sendFailed, onSent, again),
    // The edit ends only when isAll is true. Otherwise it stays open, and what is still unsaved in
    // it isn't thrown away.
    save: (edit: CommentEdit) =>
      saveEdit(
        edit,
        (change) => writes.edit(edit.id, change),
        t.saveFailed,
        (isAll) => isAll && edit.end(),
      ),
  };
}
