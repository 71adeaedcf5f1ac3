import { makeComment, OWN_COMMENT } from "@/demo/makePost";
import type { Comment } from "@/posts/records";
import type { Person } from "@/session/records";

export const SELF = 1;

export function person(id: number): Person {
  return { id, name: `Person ${id}`, avatar: { small: "", medium: "", large: "" }, isBot: false };
}

/** A comment by person 2, a minute later for each id. */
export function comment(id: number, fields: Partial<Comment> = {}): Comment {
  const createdAt = new Date(Date.UTC(2026, 0, 1, 12, Math.abs(id))).toISOString();
  return makeComment(id, person(2), createdAt, { bodyHtml: "", bodyBlocks: [], can: OWN_COMMENT, ...fields });
}

/**
 * A thread from its ids: a number is a top-level comment, a list a comment with its replies, which may have replies
 * of their own. Every comment knows how many are under it.
 */
export type Node = number | readonly [number, ...Node[]];

export function makeThread(tree: readonly Node[], depth = 0, parentId: number | null = null): Comment[] {
  return tree.flatMap((node) => {
    const [id, ...under] = typeof node === "number" ? [node] : node;
    const replies = makeThread(under, depth + 1, id);
    return [comment(id, { depth, parentId, replyCount: replies.length }), ...replies];
  });
}
