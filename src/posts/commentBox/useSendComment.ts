import { commentComposerMessages } from "@/compose/commentComposerMessages";
import { writtenText } from "@/compose/composer/writtenText";
import { toMarkdown } from "@/compose/text/mentions";
import { useSendWriting, useSettled } from "@/compose/writing/useSendWriting";
import type { Written } from "@/compose/writing/Writing";
import type { Comment, PostChange } from "@/posts/records";
import type { CommentInput, ThreadWrites } from "@/posts/thread/threadWrites";
import { findFirstUrl } from "@/richText/findLinks";
import { sameLinkTarget } from "@/richText/linkTargets";
import { useT } from "@/ui/text/localisation";
import { type CommentParts, commentOn } from "./commentOn";
import { draftAttachment } from "./draftAttachment";
import { type CommentEdit, endEdit, isNewest, keysOf } from "./useCommentEdit";

type WrittenComment = Written<CommentParts>;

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
  const own = commentOn(postId);

  const inputOf = ({ content, files }: WrittenComment): CommentInput => ({
    ...bodyOf(content),
    displayText: writtenText(content.text),
    uploadIds: files.flatMap(({ uploadId }) => uploadId ?? []),
    attachments: files.map(draftAttachment),
    isAnonymous: content.isAnonymous,
    postedTo: content.answers ?? postId,
  });
  useSettled(own, (written) => writes.hasArrived(inputOf(written), written.memory), thread);

  const saveEdit = (edit: CommentEdit) => async (written: WrittenComment) => {
    if (!isNewest(edit)) return;
    const { comment, source, began } = edit;
    const { content, files, memory } = written;
    const edited: (keyof PostChange)[] = [];
    if (content.text !== began.text) edited.push("bodyMarkdown");
    if (content.dismissed !== began.dismissed) edited.push("dismissedLinkPreviewUrl");
    if (keysOf(files) !== began.fileKeys) edited.push("attachments");
    const attachments = files.flatMap(({ uploadId }) => (uploadId === null ? [] : { uploadId }));
    await writes.edit({
      id: comment.id,
      wanted: { ...bodyOf(content), attachments },
      edited,
      files: source.attachments.map(({ uploadId }) => ({ uploadId })),
      memory,
    });
  };

  return {
    /** Sends the comment that is written, or one that has failed. */
    create: (again?: WrittenComment) =>
      send(own, (written) => writes.create(inputOf(written), written.memory), t.sendFailed, sent, again),
    // Who has typed on has more to save.
    save: (edit: CommentEdit) =>
      send(edit.writing, saveEdit(edit), t.saveFailed, ({ isAll }) => isAll && endEdit(edit)),
  };

  function sent(ending: { sent: number }) {
    onSent(ending.sent);
  }
}

function bodyOf({ text, mentions, dismissed }: WrittenComment["content"]) {
  const bodyMarkdown = toMarkdown(writtenText(text), mentions);
  const isFirst = sameLinkTarget(findFirstUrl(bodyMarkdown), dismissed);
  return { bodyMarkdown, dismissedLinkPreviewUrl: isFirst ? dismissed : null };
}
