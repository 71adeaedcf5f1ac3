import type { Post } from "@/posts/records";
import { blockImages } from "@/richText/bodyLinks";
import { plainText } from "@/richText/plainText";
import { KAVRO_URL } from "@/session/config";

/** Whether a title says more than the beginning of the text below it. */
export function showPostTitle({ title, excerpt }: Pick<Post, "title" | "excerpt">): boolean {
  const heading = title?.trim() ?? "";
  if (heading === "") return false;
  const stem = heading.replace(/…$/, "").trim();
  return !(excerpt ?? "").trim().startsWith(stem);
}

export type PostState = "published" | "waitsForVideo" | "videoFailed";

/** A post with a video is published once the server has prepared that. */
export function postState({
  publishedAt,
  attachments,
}: Pick<Post, "publishedAt" | "attachments">): PostState {
  if (publishedAt !== null) return "published";
  return attachments.some(({ status }) => status === "failed") ? "videoFailed" : "waitsForVideo";
}

export function postText({ bodyBlocks, excerpt }: Pick<Post, "bodyBlocks" | "excerpt">): string {
  return Array.isArray(bodyBlocks) ? plainText(bodyBlocks) : (excerpt ?? "").trim();
}

export function hasBody(post: Pick<Post, "bodyBlocks" | "excerpt">): boolean {
  const { bodyBlocks } = post;
  const hasRule = Array.isArray(bodyBlocks) && bodyBlocks.some((block) => block?.type === "rule");
  return postText(post).trim() !== "" || blockImages(bodyBlocks) > 0 || hasRule;
}

/** The post's page on the server. */
export function postUrl({ permalink, group, id }: Pick<Post, "permalink" | "group" | "id">): string {
  return new URL(permalink || `/grupper/${group.slug}/opslag/${id}`, KAVRO_URL).href;
}
