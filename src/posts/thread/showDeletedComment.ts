import { dropPostEverywhere, patchPostEverywhere } from "@/posts/cachedPosts";
import type { Comment } from "@/posts/records";
import { commentsKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { countAbove, countOnPost } from "./commentCounts";

/** Takes a comment that was deleted out of every cached thread of its post. One with replies leaves its place behind. */
export function showDeletedComment(postId: number, comment: Comment): void {
  const thread = queryClient.getQueryData<Comment[]>(commentsKey(postId)) ?? [];
  const { replyCount } = thread.find(({ id }) => id === comment.id) ?? comment;
  if (replyCount > 0) {
    patchPostEverywhere<Comment>(comment.id, { state: "removed" });
  } else {
    dropPostEverywhere(comment.id);
    countAbove(thread, comment.parentId, -1);
  }
  countOnPost(postId, comment, -1);
}
