import { useIsFocused } from "expo-router";
import { sortParam, type FeedSort } from "@/posts/order/feedSorts";
import type { Post } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { groupKey, type QueryKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { usePages, type Pages } from "@/session/cache/usePages";
import { useOnScreen } from "@/session/useOnScreen";
import { useOnReturn } from "@/ui/lists/useOnReturn";

export function groupPostsKey(ref: string, sort: FeedSort): QueryKey {
  return sort === "newest" ? groupKey(ref, "posts") : groupKey(ref, "posts", sort);
}

/** A group's posts; the list asks for changes while it is on screen, and when the user comes back to it. */
export function useGroupPosts(ref: string, sort: FeedSort) {
  const api = useApi();
  const key = groupPostsKey(ref, sort);
  const posts = usePages<Post>({
    key,
    ask: async (page) => {
      const answer = await api.groupPosts(ref, { ...page, sort: sortParam(sort) });
      return { ...answer, data: answer.data ?? [] };
    },
    polls: useOnScreen(useIsFocused()),
  });
  useOnReturn(() => {
    // All pages would be read again, one after another.
    if (queryClient.getQueryData<Pages<Post>>(key)?.pages.length === 1) void posts.reload();
  });
  return posts;
}

/** New posts push older ones onto the next page, which then has them again. The later copy is the newer one. */
export function withoutRepeats(posts: readonly Post[]): Post[] {
  return [...new Map(posts.map((post) => [post.id, post])).values()];
}
