import { useState } from "react";
import type { Group } from "@/groups/records";
import { isEventPost } from "@/posts/menus/menuItems";
import type { Comment, Post } from "@/posts/records";
import { useOwnComments } from "@/posts/thread/ownComments";
import { useComments } from "@/posts/thread/queries";
import { EMPTY_ID_SET, type IdSet } from "@/posts/thread/threadGaps";
import { threadRows, withShown } from "@/posts/thread/threadRows";
import { isUnreadComment } from "@/posts/unreadBaseline";
import { useSelfId } from "@/session/useSelfId";
import { useReading } from "./useReading";

interface ShownThreadOptions {
  post: Post;
  group: Group | undefined;
  /** The comments that a link named. */
  commentIds: readonly number[];
  /** The post has been read since the screen opened. */
  isFresh: boolean;
  focused: boolean;
}

/** The comments of a post as its screen shows them, and what is to be said while there are none. */
export function useShownThread({ post, group, commentIds, isFresh, focused }: ShownThreadOptions) {
  const selfId = useSelfId();
  const own = useOwnComments();
  // Whoever takes part in an event may read what is said about it, in the group or not.
  const locked = !isEventPost(post) && group?.can.readContent === false;
  const { data, isLoading, isError, isSuccess, isFetchedAfterMount, refetch } = useComments(
    post.id,
    focused,
    {
      // Whoever joins the group sees them at once.
      enabled: !locked,
    },
  );
  const comments = locked ? undefined : data;
  const since = useReading({ post, comments, isFresh, focused });
  const isNew = (comment: Comment) =>
    since !== null && !own.has(comment.id) && isUnreadComment(comment, selfId, since);
  const unread: IdSet = new Set(comments?.filter(isNew).map(({ id }) => id));
  const targets: IdSet = new Set(commentIds);
  const [revealed, setRevealed] = useState(EMPTY_ID_SET);
  const rows = threadRows(comments ?? [], { unread, targets, revealed, screen: true }, own);
  const shown = withShown(revealed, rows);
  if (shown !== revealed) setRevealed(shown);
  return {
    comments,
    // What couldn't be read isn't gone.
    hasBeenRead: isFetchedAfterMount && isSuccess,
    rows,
    unread,
    targets,
    reveal: (ids: readonly number[]) => setRevealed(new Set([...revealed, ...ids])),
    locked,
    loading: !locked && isLoading,
    failed: !locked && isError && !data,
    empty: comments?.length === 0,
    retry: refetch,
  };
}
