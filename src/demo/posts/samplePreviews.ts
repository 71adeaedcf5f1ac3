/*
 * Fills store.previews, a map whose keys are full URLs, with the cards for links to sample posts
 * and to one outside article. The fields are copied from the posts at the time of the call, so the
 * posts have to be built first, and a later change to a post's excerpt doesn't reach its card
 * through this code.
 */
import type { Post } from "@/posts/records";
import type { DemoWorld } from "../area";
import { GARDEN } from "../groups";
import { ARTICLE_URL } from "../outsideLinks";
import type { PostStore } from "./store";

/** What stands behind the links in the sample texts. */
export function addPreviews(world: DemoWorld, store: PostStore, shared: Post[], apples: Post): void {
  // The key has to be the same text that sharedPosts writes into its links, origin plus permalink,
  // or the lookup misses.
  for (const post of shared) {
    const url = world.origin + post.permalink;
    // An anonymous post may still hold its author, so the flag decides here, and the name becomes
    // empty too.
    const author = post.isAnonymous ? null : post.author;
    store.previews.set(url, {
      url,
      kind: "post",
      id: post.id,
      excerpt: post.excerpt,
      author,
      authorName: author?.name ?? "",
      isAnonymous: post.isAnonymous,
      groupName: post.group.name,
      groupSlug: String(post.group.id),
      imageUrl: post.attachments.find(({ kind }) => kind === "image")?.renditions?.grid ?? null,
      createdAt: post.createdAt,
      isPublic: post.isPublic,
    });
  }
  store.previews.set(ARTICLE_URL, {
    url: ARTICLE_URL,
    kind: "external",
    title: "Tre nye cykelstier på vej gennem kvarteret",
    description: "Arbejdet begynder til foråret, og naboerne kan sige deres mening frem til fredag.",
    imageUrl: world.picture("nyhed-cykelsti", 1200, 630),
    siteName: "Kvarterbladet",
  });
  // This key is made from the server's URL and the group's slug, not from the permalink as above.
  const url = `${world.serverUrl}/grupper/${GARDEN.slug}/opslag/${apples.id}`;
  store.previews.set(url, {
    url,
    kind: "post",
    id: apples.id,
    excerpt: apples.excerpt,
    author: apples.author,
    authorName: apples.author?.name ?? "",
    isAnonymous: false,
    groupName: GARDEN.name,
    groupSlug: GARDEN.slug,
    imageUrl: null,
    createdAt: apples.createdAt,
    isPublic: false,
  });
}
