import { useIsFocused } from "expo-router";
import { isStillThere } from "@/posts/cachedPosts";
import { sortParam, type FeedSort } from "@/posts/order/feedSorts";
import type { Post } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { groupKey, type QueryKey } from "@/session/cache/keys";
import { usePages } from "@/session/cache/usePages";
import { useOnScreen } from "@/session/useOnScreen";

export function groupPostsKey(ref: string, sort: FeedSort): QueryKey {
  return sort === "newest" ? groupKey(ref, "posts") : groupKey(ref, "posts", sort);
}

/** A group's posts; the list asks for changes while it is on screen, and when the user comes back to it. */
export function useGroupPosts(ref: string, sort: FeedSort) {
  const api = useApi();
  return usePages<Post>({
    key: groupPostsKey(ref, sort),
    ask: async (page) => {
      const answer = await api.groupPosts(ref, { ...page, sort: sortParam(sort) });
      return { ...answer, data: (answer.data ?? []).filter(isStillThere) };
    },
    polls: useOnScreen(useIsFocused()),
  });
}

/** New posts push older ones onto the next page, which then has them again. The later copy is the newer one. */
export function withoutRepeats(posts: readonly Post[]): Post[] {
  return [...new Map(posts.map((post) => [post.id, post])).values()];
}
