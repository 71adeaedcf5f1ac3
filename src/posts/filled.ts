import type { Comment, Post } from "./records";

const NO_REACTIONS = { counts: [], mine: null };

/**
 * The record with its lists, also when a server or a stored copy leaves out the empty ones: a row that raises would
 * take the whole screen along.
 */
export function filledComment(comment: Comment): Comment {
  const { attachments, reactions } = comment;
  if (attachments && reactions) return comment;
  return { ...comment, attachments: attachments ?? [], reactions: reactions ?? NO_REACTIONS };
}

export function filledPost(post: Post): Post {
  const { attachments, reactions, polls } = post;
  if (attachments && reactions && polls) return post;
  return {
    ...post,
    attachments: attachments ?? [],
    reactions: reactions ?? NO_REACTIONS,
    polls: polls ?? [],
  };
}
