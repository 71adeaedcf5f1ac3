import {
  keepPreviousData,
  useInfiniteQuery,
  type InfiniteData,
  type UseInfiniteQueryResult,
} from "@tanstack/react-query";
import { useEffect, useEffectEvent, useState } from "react";
import type { PolledEnvelope } from "@/session/api/records";
import type { QueryKey } from "./keys";
import type { HeadRule } from "./mergeHead";
import { PageReader, type PageRequest, type Sight } from "./PageReader";
import { queryClient } from "./queryClient";

export interface Page<Row> {
  rows: Row[];
  /** The cursor of the next page; null when there is none. */
  next: string | null;
}

export type Pages<Row> = InfiniteData<Page<Row>, string | null>;

interface PagesOptions<Row> {
  key: QueryKey;
  /** Who takes the signal has the request ended when nothing shows the list any more. */
  ask: (request: PageRequest, load: { readonly signal: AbortSignal }) => Promise<PolledEnvelope<Row[]>>;
  /**
   * While this is true, the list asks for changes; see `useOnScreen`. Without a `head` it does so only while no more than
   * the first page is loaded.
   */
  polls?: boolean;
  /** How often, until the server names another interval. */
  pollMs?: number;
  /**
   * For a list that has the newest first. Whatever has it read again then asks for the first page alone, and the older
   * ones stay; only `reload` reads them all.
   */
  head?: HeadRule<Row>;
  /** For a list in whose rows something can be open: read anew, it still has those that the user has before them. */
  sight?: Sight<Row>;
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
export function usePages<Row>({
  key,
  ask,
  polls = false,
  pollMs = POLL_MS,
  head,
  sight,
  follows = always,
  ...options
}: PagesOptions<Row>) {
  const [reader] = useState(() => new PageReader<Row>(pollMs));
  const asksForNews = (list: Pages<Row> | undefined) =>
    polls && (head !== undefined || (list?.pages.length ?? 0) <= 1);
  const query = useInfiniteQuery({
    ...options,
    queryKey: key,
    initialPageParam: null as string | null,
    queryFn: (load) =>
      reader.page({ key, head, sight, ask: (request) => ask(request, load) }, load.pageParam),
    getNextPageParam: ({ next }: Page<Row>) => next,
    select: allRows<Row>,
    structuralSharing: (cached, answer) => reader.joined(cached, answer, head),
    placeholderData: (before, earlier) =>
      !earlier || follows(earlier.queryKey) ? keepPreviousData(before) : undefined,
    refetchInterval: ({ state }) => asksForNews(state.data) && reader.intervalMs,
  });
  const { hasNextPage, isFetchingNextPage, isFetchNextPageError, refetch } = query;

  const askAtOnce = useEffectEvent(() => {
    if (!asksForNews(queryClient.getQueryData(key))) return;
    const isOld = { queryKey: key, exact: true, stale: true };
    void queryClient.refetchQueries(isOld, { cancelRefetch: false });
  });
  useEffect(() => {
    if (polls) askAtOnce();
  }, [polls]);

  return {
    /** Undefined until the first page has come. */
    rows: query.data,
    /** Of the latest request; rows that are there stay. The next poll makes up for one that has failed. */
    error: head && query.data && !isFetchNextPageError ? null : query.error,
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
    /** Reads all pages again. */
    reload: () => reader.whole(refetch),
    /** Asks again for what has failed: the next page, or the whole list. */
    retry: (): Promise<unknown> => (isFetchNextPageError ? readNextPage(key, query) : refetch()),
  };
}

/** A reload that is on its way goes first: the library would end it for the next page. */
export async function readNextPage(
  key: QueryKey,
  query: Pick<UseInfiniteQueryResult, "refetch" | "fetchNextPage">,
): Promise<void> {
  const pages = () => queryClient.getQueryData<Pages<unknown>>(key)?.pages.length ?? 0;
  if (queryClient.getQueryState(key)?.fetchStatus === "fetching")
    await query.refetch({ cancelRefetch: false });
  const before = pages();
  const { isError, hasNextPage } = await query.fetchNextPage({ cancelRefetch: false });
  // Whatever has the list read again ends the request, and the end of a list asks only once.
  if (before > 0 && pages() === before && hasNextPage && !isError) await readNextPage(key, query);
}

/** One function for all lists: the rows are joined anew only when an answer has changed them. */
function allRows<Row>({ pages }: Pages<Row>): Row[] {
  return pages.flatMap(({ rows }) => rows);
}
