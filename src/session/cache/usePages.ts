import {
  keepPreviousData,
  useInfiniteQuery,
  type InfiniteData,
  type UseInfiniteQueryResult,
} from "@tanstack/react-query";
import { useState } from "react";
import type { PolledEnvelope } from "@/session/api/records";
import { keepLaterChanges } from "./keepLaterChanges";
import type { QueryKey } from "./keys";
import { Polling } from "./Polling";
import { queryClient } from "./queryClient";

export interface Page<Row> {
  rows: Row[];
  /** The cursor of the next page; null when there is none. */
  next: string | null;
}

export type Pages<Row> = InfiniteData<Page<Row>, string | null>;

export function pageOf<Row>({ data, page }: PolledEnvelope<Row[]>): Page<Row> {
  return { rows: data ?? [], next: page?.hasMore === false ? null : page?.nextCursor || null };
}

/** The page that is cached for a cursor. */
function cachedPage<Row>(key: QueryKey, cursor: string | null): Page<Row> | undefined {
  const pages = queryClient.getQueryData<Pages<Row>>(key);
  return pages?.pages[pages.pageParams.indexOf(cursor)];
}

/** What a list asks the server for; both are missing where they don't apply. */
export interface PageRequest {
  cursor?: string;
  ifChanged?: string;
}

interface PagesOptions<Row> {
  key: QueryKey;
  /** Who takes the signal has the request ended when nothing shows the list any more. */
  ask: (request: PageRequest, load: { readonly signal: AbortSignal }) => Promise<PolledEnvelope<Row[]>>;
  /** While this is true and only the first page is loaded, the list asks for changes; see `useOnScreen`. */
  polls?: boolean;
  enabled?: boolean;
  /** Whether the rows of another key stay while this one's first page loads; without it, all do. */
  follows?: (key: QueryKey) => boolean;
  staleTime?: number;
  retry?: (failures: number, error: Error) => boolean;
}

/** A paged list as a screen gets it. */
export type PagedRows<Row> = ReturnType<typeof usePages<Row>>;

const POLL_MS = 10_000;
const always = () => true;

/**
 * A list that is read page by page, as one list of rows. While the first page of a new key loads (another search
 * text, say), the rows of the one before stay: `previous` tells.
 */
export function usePages<Row>({ key, ask, polls, follows = always, ...options }: PagesOptions<Row>) {
  const [polling] = useState(() => new Polling(POLL_MS));
  const query = useInfiniteQuery({
    ...options,
    queryKey: key,
    initialPageParam: null as string | null,
    queryFn: (load) => {
      const cursor = load.pageParam;
      return polling.read(
        JSON.stringify([key, cursor]),
        () => cachedPage<Row>(key, cursor),
        (ifChanged) => ask({ ...(cursor !== null && { cursor }), ...(ifChanged && { ifChanged }) }, load),
        pageOf,
        // Reading it makes the request end with the screen, which other lists needn't.
        polls === undefined ? undefined : load.signal,
      );
    },
    getNextPageParam: ({ next }: Page<Row>) => next,
    select: allRows<Row>,
    structuralSharing: keepLaterChanges,
    placeholderData: (before, earlier) =>
      !earlier || follows(earlier.queryKey) ? keepPreviousData(before) : undefined,
    refetchInterval: ({ state }) =>
      polls && (state.data?.pages.length ?? 0) <= 1 ? polling.intervalMs : false,
  });
  const { hasNextPage, isFetchingNextPage, isFetchNextPageError, refetch } = query;

  return {
    /** Undefined until the first page has come. */
    rows: query.data,
    /** Of the latest request; rows that are there stay. */
    error: query.error,
    loading: query.isPending,
    previous: query.isPlaceholderData,
    hasMore: hasNextPage,
    loadingMore: isFetchingNextPage,
    moreFailed: isFetchNextPageError,
    /**
     * For a list's end: loads the next page, unless there is none or it is on its way. One that has failed waits for
     * `retry`: the line that says so makes the list longer, and a longer list reaches its end again.
     */
    loadMore: () => {
      if (hasNextPage && !isFetchingNextPage && !isFetchNextPageError) void readNextPage(key, query);
    },
    reload: refetch,
    /** Asks again for what has failed: the next page, or the whole list. */
    retry: (): Promise<unknown> => (isFetchNextPageError ? readNextPage(key, query) : refetch()),
  };
}

/** A reload that is on its way goes first: the library would end it for the next page. */
export async function readNextPage(
  key: QueryKey,
  { refetch, fetchNextPage }: Pick<UseInfiniteQueryResult, "refetch" | "fetchNextPage">,
): Promise<void> {
  if (queryClient.getQueryState(key)?.fetchStatus === "fetching") await refetch({ cancelRefetch: false });
  await fetchNextPage({ cancelRefetch: false });
}

/** One function for all lists: the rows are joined anew only when an answer has changed them. */
function allRows<Row>({ pages }: Pages<Row>): Row[] {
  return pages.flatMap(({ rows }) => rows);
}
