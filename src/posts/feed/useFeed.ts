import { skipToken, useInfiniteQuery, useQuery } from "@tanstack/react-query";
import { useIsFocused } from "expo-router";
import { useEffect, useState } from "react";
import type { CardMemory } from "@/posts/card/cardMemory";
import type { FeedSort } from "@/posts/order/feedSorts";
import { cutToFirstPage, useOrder } from "@/posts/order/useOrder";
import type { FeedEntry } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { feedKey } from "@/session/cache/keys";
import { keepLaterChanges } from "@/session/cache/keepLaterChanges";
import { queryClient } from "@/session/cache/queryClient";
import { readNextPage } from "@/session/cache/usePages";
import { useOffline } from "@/session/useAuth";
import { useOnScreen } from "@/session/useOnScreen";
import { newPostCount, renewed, shownFeed, type FeedPage, type FeedPages } from "./feedPages";
import { FeedReader } from "./FeedReader";

/** The page that the pill offers. It lies in the cache so that what the user does to its posts reaches it too. */
const PENDING_KEY = ["feed", "pending"];
const offer = (page: FeedPage | null) => queryClient.setQueryData(PENDING_KEY, page);

/** The posts of the user's groups. `isReading`: the user has scrolled into the list, which mustn't move then. */
export function useFeed(isReading: () => boolean) {
  const api = useApi();
  const [reader] = useState(() => new FeedReader(api));
  const onScreen = useOnScreen(useIsFocused());
  const offline = useOffline();
  const order = useOrder(feedKey);
  const { sort } = order;
  const waiting = order.waiting && !offline;
  const { visit, memory, beginVisit } = useVisit();

  const readFirst = async (signal: AbortSignal) => {
    const page = await reader.page(sort, null, signal);
    const list = queryClient.getQueryData<FeedPages>(feedKey(sort));
    const [first] = list?.pages ?? [];
    // Nobody reads an empty list: its posts have gone with the group that the user has left.
    const isEmpty = !list?.pages.some(({ entries }) => entries.length > 0);
    if (!list || !first || isEmpty || !isReading()) {
      // What was offered before is older than this.
      if (!signal.aborted) offer(null);
      return page;
    }
    offer(page);
    return renewed({ ...list, pages: [first] }, page.entries).pages[0] ?? page;
  };
  const query = useInfiniteQuery({
    queryKey: feedKey(sort),
    initialPageParam: null as string | null,
    queryFn: ({ pageParam, signal }) =>
      pageParam === null ? readFirst(signal) : reader.page(sort, pageParam),
    getNextPageParam: ({ nextCursor }: FeedPage) => nextCursor,
    select: (list: FeedPages) => shownFeed(list, sort, reader.openedAt),
    structuralSharing: keepLaterChanges,
    refetchOnReconnect: false,
  });
  const { data, error, isLoading, hasNextPage, isFetchingNextPage, isFetchNextPageError } = query;
  const { refetch } = query;

  const polls = onScreen && data !== undefined && !waiting;
  useEffect(() => (polls ? reader.follow(sort, offer) : undefined), [polls, reader, sort]);

  const { data: pending } = useQuery<FeedPage | null, Error, FeedEntry[] | undefined>({
    queryKey: PENDING_KEY,
    queryFn: skipToken,
    select: (page) => page?.entries,
  });
  const shown = new Set(data?.rows.map(({ post }) => post.id));
  const newPosts = pending && data ? newPostCount(pending, shown, data.freeze) : 0;

  const loadNext = () => void readNextPage(feedKey(sort), query);
  return {
    sort,
    onScreen,
    rows: data?.rows,
    error,
    loading: isLoading,
    /** The chosen order hasn't been read yet. */
    waiting,
    offline,
    reload: refetch,
    loadingMore: isFetchingNextPage,
    moreFailed: isFetchNextPageError,
    /** For the list's end; a page that has failed waits for `loadNext`. */
    loadMore: () => {
      if (hasNextPage && !isFetchingNextPage && !isFetchNextPageError) loadNext();
    },
    loadNext,
    newPosts,
    showNewPosts: () => {
      const page = queryClient.getQueryData<FeedPage | null>(PENDING_KEY);
      if (!page) return;
      void queryClient.cancelQueries({ queryKey: feedKey(sort), exact: true });
      queryClient.setQueryData<FeedPages>(feedKey(sort), { pages: [page], pageParams: [null] });
      offer(null);
      beginVisit();
    },
    refresh: async () => {
      cutToFirstPage(feedKey(sort));
      const { isError } = await refetch();
      if (isError) return;
      offer(null);
      beginVisit();
    },
    choose: (next: FeedSort) => {
      reader.forget(next);
      offer(null);
      beginVisit();
      order.choose(next);
    },
    visit,
    memory,
  };
}

export type Feed = ReturnType<typeof useFeed>;

/** Every new beginning of the list is a visit, whose cards find out anew what is new to the user. */
function useVisit() {
  const [memory] = useState<CardMemory>(() => new Map());
  const [visit, setVisit] = useState(0);
  const beginVisit = () => {
    memory.clear();
    setVisit((last) => last + 1);
  };
  return { visit, memory, beginVisit };
}
