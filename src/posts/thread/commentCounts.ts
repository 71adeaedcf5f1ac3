import { patchPostEverywhere } from "@/posts/cachedPosts";
import type { Comment } from "@/posts/records";

/** Counts a comment that has come (1) or gone (-1). */
export function countOnPost(postId: number, { parentId }: Comment, by: 1 | -1): void {
  patchPostEverywhere(postId, ({ replyCount, topLevelCommentCount }) => ({
    replyCount: counted(replyCount, by),
    ...(parentId === null && { topLevelCommentCount: counted(topLevelCommentCount, by) }),
  }));
}

/** The same on the comments above it: by their count, a deletion leaves their place behind or nothing. */
export function countAbove(thread: readonly Comment[], parentId: number | null, by: 1 | -1): void {
  const parent = thread.find(({ id }) => id === parentId);
  if (!parent) return;
  patchPostEverywhere<Comment>(parent.id, ({ replyCount }) => ({ replyCount: counted(replyCount, by) }));
  countAbove(thread, parent.parentId, by);
}

/** A record may lack its count: then it isn't known. */
function counted(count: number, by: number): number {
  return typeof count === "number" ? Math.max(0, count + by) : count;
}
