import type { Post } from "@/posts/records";
import { KAVRO_URL } from "@/session/config";
import { postUrl } from "../card/postFacts";
import { isEventPost } from "./menuItems";

/** The address by which a post is shared. */
export function shareLink(post: Pick<Post, "id" | "permalink" | "group">): string {
  return isEventPost(post) ? postUrl(post) : `${KAVRO_URL}/opslag/${post.id}`;
}

/** A message with a link, and what its sender has to say about it. */
export function shareMessage(link: string, note: string): string {
  const words = note.trim();
  return words === "" ? link : `${words}\n\n${link}`;
}
