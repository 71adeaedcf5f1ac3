import type { Comment } from "@/posts/records";

/**
 * The list with the comment in its place: a comment on the post itself comes last, a reply after all earlier
 * comments under its parent. A reply whose parent is not in the list is left out.
 */
export function placeInThread(
  list: Comment[],
  comment: Comment,
  parentId: number,
  postId: number,
): Comment[] {
  const others = list.filter((entry) => entry.id !== comment.id);
  if (parentId === postId) return [...others, { ...comment, parentId: null, depth: 0 }];

  const parentAt = others.findIndex((entry) => entry.id === parentId);
  const parent = others[parentAt];
  if (!parent) return others;
  const next = others.findIndex((entry, index) => index > parentAt && entry.depth <= parent.depth);
  const place = next === -1 ? others.length : next;
  const placed = { ...comment, parentId, depth: parent.depth + 1 };
  return [...others.slice(0, place), placed, ...others.slice(place)];
}
