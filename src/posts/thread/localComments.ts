import type { Comment } from "@/posts/records";
import { isThread } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { commentText } from "./commentText";
import { markOwnComment } from "./ownComments";
import { placeInThread } from "./placeInThread";

/**
 * By post, the comments that the user has written and that no list of the server has held yet: first by the id that
 * this device gave them, then by the server's.
 */
const pending = new Map<number, Set<number>>();
let watching = false;

export function rememberLocalComment(postId: number, id: number): void {
  watchCache();
  pending.set(postId, (pending.get(postId) ?? new Set()).add(id));
}

export function dropLocalComment(postId: number, id: number): void {
  const ids = pending.get(postId);
  ids?.delete(id);
  if (ids?.size === 0) pending.delete(postId);
}

/** The thread as the server just sent it, with the user's comments that it doesn't hold yet. */
export function applyPendingLocal(
  fresh: Comment[],
  cached: readonly Comment[] | undefined,
  postId: number,
): Comment[] {
  for (const { id } of fresh) dropLocalComment(postId, id);
  const waiting = pending.get(postId);
  if (!waiting || !cached) return fresh;
  const known = new Set(cached.map(({ id }) => id));
  const news = fresh.filter(({ id }) => !known.has(id));
  return cached
    .filter((comment) => waiting.has(comment.id) && !hasArrived(comment, news))
    .reduce((list, comment) => placeInThread(list, comment, comment.parentId ?? postId, postId), fresh);
}

/** A list may bring a comment before the answer to its own request does: it would stand there twice. */
function hasArrived(local: Comment, news: readonly Comment[]): boolean {
  const arrived = local.id < 0 && news.find((comment) => isSame(comment, local));
  if (arrived) markOwnComment(arrived.id);
  return Boolean(arrived);
}

function isSame(comment: Comment, local: Comment): boolean {
  if (comment.parentId !== local.parentId || comment.isAnonymous !== local.isAnonymous) return false;
  // Nobody writes two at once. An anonymous one may be another's.
  return local.author ? comment.author?.id === local.author.id : commentText(comment) === commentText(local);
}

/** Once a thread has left the cache, nothing holds its local comments any more. */
function watchCache(): void {
  if (watching) return;
  watching = true;
  queryClient.getQueryCache().subscribe(({ type, query }) => {
    const [, , postId] = query.queryKey;
    if (type === "removed" && isThread(query.queryKey) && typeof postId === "number") pending.delete(postId);
  });
}
