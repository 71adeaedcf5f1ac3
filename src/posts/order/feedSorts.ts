import type { groupFeedMessages } from "@/groups/groupFeedMessages";

/** The orders in which a list of posts can be read, as its menu offers them. */
export const FEED_SORTS = ["newest", "recent_comments", "popular"] as const;
export type FeedSort = (typeof FEED_SORTS)[number];

type Texts = (typeof groupFeedMessages)["da"];

export function feedSortLabel(t: Texts, sort: FeedSort): string {
  return { newest: t.sortNewest, recent_comments: t.sortRecentComments, popular: t.sortPopular }[sort];
}

/** As requests name the order: they leave the first out. */
export function sortParam(sort: FeedSort): Exclude<FeedSort, "newest"> | undefined {
  return sort === "newest" ? undefined : sort;
}
