import { patchPostEverywhere } from "@/posts/cachedPosts";
import { findSent } from "@/posts/findSent";
import { mendSent } from "@/posts/mendSent";
import type { NewPost, Post, PostChange } from "@/posts/records";
import type { Api } from "@/session/api/createApi";
import { keptSend } from "@/session/api/keptSend";
import { createSendOnce } from "@/session/api/sendOnce";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Pages } from "@/session/cache/usePages";

type PostApi = Pick<Api, "createPost" | "updatePost" | "deletePost" | "post" | "groupPosts">;

/** Publishes a new post, once however often it is asked to. */
export async function publishPost(api: PostApi, slug: string, post: NewPost): Promise<void> {
  const sendOnce = createSendOnce<NewPost, Post>(keptSend(`post:${slug}`));
  await sendOnce(post, {
    send: async (sent, key) => (await api.createPost(slug, sent, key)).data,
    find: async (made) => (await api.post(made.id)).data ?? made,
    seek: async (sent, since) => findSent(api, (await api.groupPosts(slug)).data ?? [], sent, since),
    change: (made, wanted, sent) => mendSent(api, made, wanted, sent),
  });
  showInGroup(slug);
}

export async function savePost(api: PostApi, id: number, change: PostChange): Promise<void> {
  const { data } = await api.updatePost(id, change);
  patchPostEverywhere(id, data);
}

/** Has the group's lists of posts read again, from their beginning. */
function showInGroup(slug: string): void {
  const queryKey = groupKey(slug, "posts");
  queryClient.setQueriesData<Pages<unknown>>(
    { queryKey },
    (list) => list && { pages: list.pages.slice(0, 1), pageParams: list.pageParams.slice(0, 1) },
  );
  void queryClient.invalidateQueries({ queryKey });
}
