import { memo } from "react";
import type { GroupReference } from "@/groups/records";
import type { CardActions } from "@/posts/card/cardActions";
import type { Comment } from "@/posts/records";
import { CommentRow } from "@/posts/thread/CommentRow";
import { Threaded } from "@/posts/thread/Threaded";
import type { ThreadLine } from "@/posts/thread/threadLine";

/** The space between the rows of the thread. */
export const SPACING = 8;

interface ThreadCommentProps extends Pick<CardActions, "onOpenGroup" | "onOpenPath" | "onOpenProfile"> {
  comment: Comment;
  group: GroupReference;
  line: ThreadLine;
  reply: boolean;
  replyToName: string | null;
  /** Marked, because it is new or because a link led to it. */
  unread: boolean;
  isNew: boolean;
  active: boolean;
  /** The list only runs past it. */
  passing: boolean;
  /** Missing where the user can't comment. */
  onReply?: (comment: Comment) => void;
  menuOf: (comment: Comment) => (() => void) | undefined;
}

/** A comment on the post's own screen. */
export const ThreadComment = memo(function ThreadComment({
  line,
  onReply,
  menuOf,
  ...row
}: ThreadCommentProps) {
  const { comment } = row;
  return (
    <Threaded line={line} bridge={SPACING}>
      <CommentRow
        {...row}
        selectable
        onReply={onReply && (() => onReply(comment))}
        onLongPress={menuOf(comment)}
      />
    </Threaded>
  );
});
