import type { InfiniteData } from "@tanstack/react-query";
import { isStillThere } from "@/posts/cachedPosts";
import type { FeedSort } from "@/posts/order/feedSorts";
import type { FeedEntry, Post } from "@/posts/records";
import type { ApiEnvelope } from "@/session/api/records";

/** A cached page of the feed. Its times are the phone's, in milliseconds since 1970. */
export interface FeedPage {
  entries: FeedEntry[];
  nextCursor: string | null;
  /** When the server said how things stand. A poll moves that of the first page, also when it brings nothing new. */
  fetchedAt: number;
  readAt: number;
}

export type FeedPages = InfiniteData<FeedPage, string | null>;

export function feedPage({ data, page }: ApiEnvelope<FeedEntry[] | null>, now = Date.now()): FeedPage {
  const entries = (data ?? []).filter(({ post }) => isStillThere(post));
  return { entries, nextCursor: page?.nextCursor || null, fetchedAt: now, readAt: now };
}

/**
 * Takes over what a poll says of the posts that are shown. Nothing comes, goes or moves: one that somebody comments on
 * keeps its place, or posts from before that would no longer count as new.
 */
export function renewed(list: FeedPages, news: readonly FeedEntry[], now = Date.now()): FeedPages {
  const byPost = new Map(news.map(({ post }) => [post.id, post]));
  const pages = list.pages.map((page, index) => ({
    ...page,
    entries: page.entries.map((entry) => {
      const post = byPost.get(entry.post.id);
      return post ? { ...entry, post } : entry;
    }),
    fetchedAt: index === 0 ? now : page.fetchedAt,
  }));
  return { ...list, pages };
}

/** An answer, with the posts that the user has changed while it was on its way as they are now. */
export function withChangesSince(
  asked: FeedPages | undefined,
  list: FeedPages | undefined,
  news: FeedPage,
): FeedPage {
  const before = new Set(entriesOf(asked));
  const changed = entriesOf(list).filter((entry) => !before.has(entry));
  const byPost = new Map(changed.map((entry) => [entry.post.id, entry]));
  return { ...news, entries: news.entries.map((entry) => byPost.get(entry.post.id) ?? entry) };
}

function entriesOf(list: FeedPages | undefined): FeedEntry[] {
  return list?.pages.flatMap(({ entries }) => entries) ?? [];
}

export interface FeedRow {
  post: Post;
  /** The record has come since the feed was opened, so it tells what is new to the user. */
  fresh: boolean;
}

export interface ShownFeed {
  rows: FeedRow[];
  /** Only posts written after this instant count as new, in milliseconds since 1970. */
  freeze: number;
}

/** The feed as it is shown. A post that has moved onto a later page since shows only once. */
export function shownFeed({ pages }: FeedPages, sort: FeedSort, openedAt: number): ShownFeed {
  const rows = new Map<number, FeedRow>();
  for (const { entries, fetchedAt } of pages) {
    for (const { post } of entries) {
      if (!rows.has(post.id)) rows.set(post.id, { post, fresh: fetchedAt >= openedAt });
    }
  }
  return { rows: [...rows.values()], freeze: freezeOf(pages[0], sort) };
}

/** In the other orders, the posts on the first page may all be older than some that stand further down. */
function freezeOf(first: FeedPage | undefined, sort: FeedSort): number {
  if (!first) return 0;
  const newest = freezeInstant(first.entries);
  return sort === "newest" ? newest : Math.max(newest, first.readAt);
}

/** The latest place in the order that any of the entries has; 0 without any. */
export function freezeInstant(entries: readonly FeedEntry[]): number {
  return entries
    .map(({ sortedAt }) => Date.parse(sortedAt))
    .reduce((latest, instant) => (instant > latest ? instant : latest), 0);
}

/** How many posts there are that the user hasn't been shown and that were written after the freeze instant. */
export function newPostCount(
  pending: readonly FeedEntry[],
  shown: ReadonlySet<number>,
  freeze: number,
): number {
  return pending.filter(({ post }) => !shown.has(post.id) && Date.parse(post.createdAt) > freeze).length;
}
