import type { Post } from "@/posts/records";
import { encoded } from "@/session/api/seg";

export interface OpenPostOptions {
  /** The user wants to write a comment, or to "edit" the one named. */
  focusComposer?: boolean | "edit";
  commentId?: number;
}

/** The path of a post in the app. */
export function postPath(
  { id, group }: Pick<Post, "id" | "group">,
  { focusComposer, commentId }: OpenPostOptions = {},
): string {
  const focus = focusComposer ? `?fokus=${focusComposer === "edit" ? "rediger" : 1}` : "";
  const anchor = commentId === undefined ? "" : `#kommentar-${commentId}`;
  return `/grupper/${encoded(group.slug)}/opslag/${id}${focus}${anchor}`;
}
