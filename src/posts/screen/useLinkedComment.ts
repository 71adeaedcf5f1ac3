import { useEffect, useRef } from "react";
import type { CommentTarget } from "@/posts/commentBox/CommentBox";
import type { Comment } from "@/posts/records";
import { useLatest } from "@/ui/useLatest";
import type { PostLink } from "./postLink";

interface LinkActions {
  canComment: boolean;
  onShow: (commentId: number) => void;
  onWrite: (target: CommentTarget) => void;
  /** Without a comment to answer; `stay` when the list shows one that was linked. */
  onFocus: (stay: boolean) => void;
}

/**
 * Does what the link to the post asks for, once, as soon as the thread is there. `hasBeenRead`: it isn't only what was
 * known of it before.
 */
export function useLinkedComment(
  { commentIds, focusComposer }: PostLink,
  comments: readonly Comment[] | undefined,
  hasBeenRead: boolean,
  { canComment, onShow, onWrite, onFocus }: LinkActions,
): void {
  const follow = useLatest(() => {
    const linked = commentIds.flatMap((id) => comments?.find((comment) => comment.id === id) ?? [])[0];
    if (linked) onShow(linked.id);
    if (focusComposer === "edit") {
      if (linked?.can.edit) onWrite({ kind: "edit", comment: linked });
    } else if (focusComposer && canComment) {
      if (linked?.can.reply) onWrite({ kind: "reply", comment: linked });
      else onFocus(linked !== undefined);
    }
  });

  const [first] = commentIds;
  const ready =
    comments !== undefined && (hasBeenRead || first === undefined || comments.some(({ id }) => id === first));
  // Another link to the post changes its screen in place.
  const link = `${commentIds.join()} ${focusComposer}`;
  const followed = useRef<string>(null);
  useEffect(() => {
    if (!ready || followed.current === link) return;
    followed.current = link;
    follow();
  }, [ready, link, follow]);
}
