import { steadyNow } from "@/platform/steadyClock";
import { onWipe } from "@/session/cache/wipe";
import type { Instant } from "@/session/records";
import type { Comment, Post } from "./records";

// What was new when the user came to a post stays marked while they read it, although the server soon knows better.

/** A card hands what it showed as new on to the post's own screen, which has to open within this time. */
const CARRIED_FOR_MS = 60_000;
/** A screen that still waits for a fresh copy of the post counts it as seen after this long. */
const MARK_ANYWAY_MS = 5000;
/** A shorter look doesn't count. */
const LEAST_LOOK_MS = 300;

const carried = new Map<number, { since: Instant; at: number }>();
onWipe(() => carried.clear());

export function carryBaseline(postId: number, since: Instant, now = steadyNow()): void {
  carried.set(postId, { since, at: now });
}

export function dropBaseline(postId: number): void {
  carried.delete(postId);
}

/** The instant after which comments are new to the user: what a card showed them as new still is. */
export function baselineFor(
  postId: number,
  viewerLastSeenAt: Instant | null,
  now = steadyNow(),
): Instant | null {
  const from = carried.get(postId);
  const counts = from !== undefined && now - from.at < CARRIED_FOR_MS;
  return counts && viewerLastSeenAt !== null && from.since < viewerLastSeenAt ? from.since : viewerLastSeenAt;
}

/** Whether a comment is new to the user. `since` is an instant, or milliseconds since 1970. */
export function isUnreadComment(
  { state, createdAt, author }: Comment,
  selfId: number | null,
  since: Instant | number,
): boolean {
  if (state === "removed" || (author !== null && author.id === selfId)) return false;
  return typeof since === "number" ? Date.parse(createdAt) > since : createdAt > since;
}

/** How far somebody has seen a post who sees it now. */
export function newestStamp({ createdAt, comments = [] }: Pick<Post, "createdAt" | "comments">): Instant {
  return comments
    .map((comment) => comment.publishedAt ?? comment.createdAt)
    .reduce((newest, instant) => (instant > newest ? instant : newest), createdAt);
}

/**
 * Calls `markAnyway` when the fresh copy of a post doesn't come. The returned function ends the wait, and tells whether
 * the user has looked at the post for long enough to have seen it.
 */
export function waitForFreshRead(markAnyway: () => void): () => boolean {
  const begun = steadyNow();
  const timer = setTimeout(markAnyway, MARK_ANYWAY_MS);
  return () => {
    clearTimeout(timer);
    return steadyNow() - begun >= LEAST_LOOK_MS;
  };
}
