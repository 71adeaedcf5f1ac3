/*
 * Takes a post to the server and then brings the cached lists in line with it. A new post goes
 * through sendOnce, steered by the callbacks of makingPost, and the group's lists and the feed are
 * read again only after that has resolved. A changed post is patched where it is cached, so no
 * list is fetched for it.
 */
import type { Change } from "@/compose/writing/Edit";
import { patchPostEverywhere } from "@/posts/cachedPosts";
import { findSent } from "@/posts/findSent";
import type { NewPost, Post } from "@/posts/records";
import { type PostText, saveText } from "@/posts/saveText";
import type { Api } from "@/session/api/createApi";
import { findListed } from "@/session/api/findListed";
import { type Making, type SendMemory, sendOnce } from "@/session/api/sendOnce";
import { FEED_KEY, groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Pages } from "@/session/cache/usePages";

type PostApi = Pick<Api, "createPost" | "post" | "groupPosts">;

/** How a post is made in a group. `open` shows one to its writer. */
export function makingPost(
  api: PostApi,
  slug: string,
  open?: (post: Post) => void,
): Making<NewPost, Post | null> {
  return {
    send: async (sent, key) => (await api.createPost(slug, sent, key)).data,
    find: async (post) => post && api.post(post.id),
    // A pinned post never passes the last test, however old it is; an unpinned one does once its
    // bumpedAt lies before `since`.
    seek: (sent, since) =>
      findListed(
        (cursor) => api.groupPosts(slug, { cursor }),
        (posts) => findSent(api, posts, sent, since),
        ({ isPinned, bumpedAt }) => !isPinned && Date.parse(bumpedAt) < since,
      ),
    open: open && ((post) => post && open(post)),
  };
}

/** Publishes a new post, once however often it is asked to. */
export async function publishPost(
  post: NewPost,
  slug: string,
  making: Making<NewPost, Post | null>,
  memory: SendMemory,
): Promise<void> {
  await sendOnce(post, making, memory);
  showInGroup(slug);
}

export async function savePost(
  api: Pick<Api, "post" | "updatePost">,
  id: number,
  change: Change<PostText>,
): Promise<void> {
  const saved = await saveText<Post>(api, id, change);
  if (saved) patchPostEverywhere(id, saved);
}

/** Has the group's lists of posts read again, from their beginning, and the feed. */
function showInGroup(slug: string): void {
  const queryKey = groupKey(slug, "posts");
  // Trimming comes before the invalidation, because an infinite query refetches every page it
  // holds: with three pages cached, one is asked for instead of three.
  queryClient.setQueriesData<Pages<unknown>>(
    { queryKey },
    (list) => list && { pages: list.pages.slice(0, 1), pageParams: list.pageParams.slice(0, 1) },
  );
  void queryClient.invalidateQueries({ queryKey });
  void queryClient.invalidateQueries({ queryKey: FEED_KEY });
}
