import { useEffect, useRef, useState } from "react";
import { patchPostEverywhere } from "@/posts/cachedPosts";
import { markSeen } from "@/posts/readMarks";
import type { Comment, Post } from "@/posts/records";
import {
  baselineFor,
  carryBaseline,
  dropBaseline,
  newestStamp,
  waitForFreshRead,
} from "@/posts/unreadBaseline";
import { useApi } from "@/session/api/ApiContext";
import { FIXTURES } from "@/session/config";
import type { Instant } from "@/session/records";
import { useOffline } from "@/session/useAuth";
import { useOnScreen } from "@/session/useOnScreen";
import { useLatest } from "@/ui/useLatest";

interface Reading {
  post: Post;
  comments: readonly Comment[] | undefined;
  /** The post has been read since the screen opened. */
  isFresh: boolean;
  focused: boolean;
}

/**
 * Gives the instant after which comments are new to the reader, null when none are, and tells the server how far they
 * have seen the post.
 */
export function useReading({ post, comments, isFresh, focused }: Reading): Instant | null {
  const api = useApi();
  const { id, createdAt, publishedAt, viewerLastSeenAt } = post;
  const offline = useOffline();
  const [baseline, setBaseline] = useState<{ since: Instant | null } | null>(null);
  // An older copy may say that everything has been seen, or that nothing has.
  if (!baseline && (isFresh || offline || FIXTURES)) {
    setBaseline({ since: baselineFor(id, viewerLastSeenAt) });
  }
  const isFixed = baseline !== null;
  const [waitedLong, setWaitedLong] = useState(false);
  /** Says how far the reader has seen, as it was when they last looked. */
  const mark = useRef(() => {});

  const seenNow = useOnScreen(focused) && publishedAt !== null && comments !== undefined;
  const newest = newestStamp({ createdAt, comments: comments?.filter((comment) => comment.id > 0) });
  useEffect(() => {
    if (!seenNow) return;
    mark.current = () => {
      markSeen(api, id, newest, true);
      const seenAt = viewerLastSeenAt !== null && viewerLastSeenAt > newest ? viewerLastSeenAt : newest;
      // Also when this copy is up to date already: those in lists may not be.
      patchPostEverywhere(id, { viewerLastSeenAt: seenAt, unreadCommentCount: 0 });
    };
    if (isFixed || waitedLong) mark.current();
  }, [api, id, newest, seenNow, isFixed, waitedLong, viewerLastSeenAt]);

  const markAnyway = useLatest(() => {
    // The fresh copy will know of the mark: what was new until now has to be known from here.
    const since = baselineFor(id, viewerLastSeenAt);
    if (since !== null) carryBaseline(id, since);
    setWaitedLong(true);
  });
  useEffect(() => {
    if (isFixed) {
      dropBaseline(id);
      return;
    }
    const endWait = waitForFreshRead(markAnyway);
    return () => {
      if (endWait()) mark.current();
    };
  }, [id, isFixed, markAnyway]);
  return baseline?.since ?? null;
}
