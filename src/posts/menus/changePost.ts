import { patchPostEverywhere } from "@/posts/cachedPosts";
import type { Post } from "@/posts/records";
import { sendOrReadPost } from "@/posts/sendOrReadPost";
import type { Api } from "@/session/api/createApi";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";

type PostApi = Pick<Api, "post" | "unhidePost" | "pinPost" | "unpinPost" | "setPostPublic">;

/** The actions of a post's menu that need no more than a request, and what the post says of itself once they are done. */
const CHANGES = {
  unhide: { field: "isHidden", to: false, send: (api: PostApi, id: number) => api.unhidePost(id) },
  pin: { field: "isPinned", to: true, send: (api: PostApi, id: number) => api.pinPost(id) },
  unpin: { field: "isPinned", to: false, send: (api: PostApi, id: number) => api.unpinPost(id) },
  makePublic: {
    field: "isPublic",
    to: true,
    send: (api: PostApi, id: number) => api.setPostPublic(id, true),
  },
  makePrivate: {
    field: "isPublic",
    to: false,
    send: (api: PostApi, id: number) => api.setPostPublic(id, false),
  },
} as const;

export type PostChange = keyof typeof CHANGES;

/** Does it on the server, and shows it everywhere. Fails as `sendOrReadPost` does, when nothing has changed. */
export async function changePost(api: PostApi, post: Post, change: PostChange): Promise<void> {
  const { field, to, send } = CHANGES[change];
  const holds = (now: Post | null) => now?.[field] === to;
  const changed = await sendOrReadPost(api, post.id, async () => (await send(api, post.id)).data, holds);
  if (changed) patchPostEverywhere<Post>(post.id, { [field]: changed[field], can: changed.can });
  // Its group lists pinned posts first.
  if (field === "isPinned") {
    void queryClient.invalidateQueries({ queryKey: groupKey(post.group.slug, "posts") });
  }
}
