import { useIsFocused } from "expo-router";
import { sortParam, type FeedSort } from "@/posts/order/feedSorts";
import { usePostPages } from "@/posts/usePostPages";
import { useApi } from "@/session/api/ApiContext";
import { groupKey, type QueryKey } from "@/session/cache/keys";
import { useOnScreen } from "@/session/useOnScreen";

export function groupPostsKey(ref: string, sort: FeedSort): QueryKey {
  return sort === "newest" ? groupKey(ref, "posts") : groupKey(ref, "posts", sort);
}

/** A group's posts; the list asks for changes while it is on screen, and when the user comes back to it. */
export function useGroupPosts(ref: string, sort: FeedSort, inSight: ReadonlySet<number>) {
  const api = useApi();
  return usePostPages({
    key: groupPostsKey(ref, sort),
    ask: (page) => api.groupPosts(ref, { ...page, sort: sortParam(sort) }),
    inSight,
    polls: useOnScreen(useIsFocused()),
  });
}
