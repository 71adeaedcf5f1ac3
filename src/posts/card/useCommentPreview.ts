import { useEffect, useState } from "react";
import type { Comment, Post } from "@/posts/records";
import { markSeen } from "@/posts/readMarks";
import { useOwnComments } from "@/posts/thread/ownComments";
import { useComments } from "@/posts/thread/queries";
import { EMPTY_ID_SET, type IdSet } from "@/posts/thread/threadGaps";
import { threadRows, withShown, type CommentThreadRow } from "@/posts/thread/threadRows";
import { isUnreadComment, newestStamp } from "@/posts/unreadBaseline";
import { useApi } from "@/session/api/ApiContext";
import { FIXTURES } from "@/session/config";
import { useSelfId } from "@/session/useSelfId";
import { remember, type CardMemory, type FrozenBaseline } from "./cardMemory";

const THREAD_FRESH_MS = 60_000;
/** Who looks at a card for less hasn't seen the post. */
const SEEN_AFTER_MS = 1000;

export interface PreviewOptions {
  /** The card is in sight. */
  active: boolean;
  /** New comments are marked, and the post counts as seen when the card has been. */
  highlightUnread: boolean;
  /** The record is fresh enough to tell what is new. */
  baselineReady: boolean;
  memory?: CardMemory;
  /** The card shows no comments. */
  without: boolean;
}

export interface CommentPreview {
  rows: CommentThreadRow[];
  isUnread: (comment: Comment) => boolean;
  /** Shows these comments too; without any, loads the whole thread first. */
  reveal: (ids: readonly number[]) => void;
  /** The whole thread is being loaded. */
  loading: boolean;
}

/** The part of a post's thread that its card shows. */
export function useCommentPreview(post: Post, options: PreviewOptions): CommentPreview {
  const { active, highlightUnread, memory, without } = options;
  const selfId = useSelfId();
  const own = useOwnComments();
  const [revealed, setRevealed] = useState<IdSet>(() => memory?.get(post.id)?.revealed ?? EMPTY_ID_SET);
  const [wantsThread, setWantsThread] = useState(() => memory?.get(post.id)?.thread ?? false);
  const baseline = useFrozenBaseline(post, active && (options.baselineReady || FIXTURES), memory);
  useReadMark(post, active && highlightUnread && baseline !== undefined);

  const since = highlightUnread ? (baseline?.since ?? null) : null;
  const isUnread = (comment: Comment) => since !== null && isUnreadComment(comment, selfId, since);
  const rowsOf = (comments: readonly Comment[], totalTopLevel?: number) =>
    threadRows(comments, { unread: idsOf(comments.filter(isUnread)), revealed, totalTopLevel }, own);

  const preview = without ? [] : (post.comments ?? []);
  const previewRows = without ? [] : rowsOf(preview, post.topLevelCommentCount);
  const unreadCount = since === null ? 0 : Math.max(baseline?.count ?? 0, post.unreadCommentCount);
  const needsThread =
    !without &&
    (wantsThread ||
      unreadCount > preview.filter(isUnread).length ||
      previewRows.some((row) => row.kind === "gap" && row.count === null));
  const thread = useComments(post.id, false, { enabled: needsThread, staleTime: THREAD_FRESH_MS });
  const known = idsOf(thread.data ?? []);
  const { refetch } = thread;
  // The post's own record is polled, the thread isn't.
  const missing = needsThread && thread.data ? preview.find(({ id }) => !known.has(id))?.id : undefined;
  useEffect(() => {
    if (missing !== undefined) void refetch();
  }, [missing, refetch]);

  const inPreview = idsOf(preview);
  const hasOwnMore = !without && [...own].some((id) => known.has(id) && !inPreview.has(id));
  const rows = thread.data && (needsThread || hasOwnMore) ? rowsOf(thread.data) : previewRows;
  const isOpen = baseline !== undefined && (!needsThread || thread.data !== undefined);
  const shown = isOpen ? withShown(revealed, rows) : revealed;
  if (shown !== revealed) setRevealed(shown);
  return {
    rows,
    isUnread,
    reveal: (ids) => {
      const all: IdSet = new Set([...revealed, ...ids]);
      setRevealed(all);
      setWantsThread(true);
      remember(memory, post.id, { revealed: all, thread: true });
      if (thread.isError) void refetch();
    },
    loading: thread.isLoading,
  };
}

function idsOf(comments: readonly Comment[]): IdSet {
  return new Set(comments.map(({ id }) => id));
}

/**
 * What was new when the card was first seen. It stays so while the user reads on, although the server is told that
 * they have seen the post.
 */
function useFrozenBaseline(post: Post, mayFreeze: boolean, memory?: CardMemory): FrozenBaseline | undefined {
  // The memory changes in place, which the compiler's own memory of it wouldn't notice.
  "use no memo";
  const [ownMemory] = useState((): CardMemory => new Map());
  const kept = memory ?? ownMemory;
  const frozen = kept.get(post.id)?.frozen;
  if (frozen || !mayFreeze) return frozen;
  const baseline = { since: post.viewerLastSeenAt, count: post.unreadCommentCount };
  remember(kept, post.id, { frozen: baseline });
  return baseline;
}

function useReadMark(post: Post, isSeen: boolean): void {
  const api = useApi();
  const marks = isSeen && post.publishedAt !== null;
  // Begins anew with every news of the post.
  useEffect(() => {
    if (!marks) return;
    const timer = setTimeout(() => markSeen(api, post.id, newestStamp(post)), SEEN_AFTER_MS);
    return () => clearTimeout(timer);
  }, [marks, api, post]);
}
