import { patchPostEverywhere } from "@/posts/cachedPosts";
import type { Post } from "@/posts/records";
import type { Api } from "@/session/api/createApi";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";

type PostApi = Pick<Api, "unhidePost" | "pinPost" | "unpinPost" | "setPostPublic">;

/** The actions of a post's menu that need no more than a request. */
const CHANGES = {
  unhide: { field: "isHidden", send: (api: PostApi, id: number) => api.unhidePost(id) },
  pin: { field: "isPinned", send: (api: PostApi, id: number) => api.pinPost(id) },
  unpin: { field: "isPinned", send: (api: PostApi, id: number) => api.unpinPost(id) },
  makePublic: { field: "isPublic", send: (api: PostApi, id: number) => api.setPostPublic(id, true) },
  makePrivate: { field: "isPublic", send: (api: PostApi, id: number) => api.setPostPublic(id, false) },
} as const;

export type PostChange = keyof typeof CHANGES;

/** Does it on the server, and shows it everywhere. Fails as the request does, when nothing has changed. */
export async function changePost(api: PostApi, post: Post, change: PostChange): Promise<void> {
  const { field, send } = CHANGES[change];
  const { data } = await send(api, post.id);
  patchPostEverywhere<Post>(post.id, { [field]: data[field], can: data.can });
  // Its group lists pinned posts first.
  if (field === "isPinned") {
    void queryClient.invalidateQueries({ queryKey: groupKey(post.group.slug, "posts") });
  }
}
