import { useEffect, type ComponentType, type ReactElement, type ReactNode } from "react";
import type { PagedRows } from "@/session/cache/usePages";
import { useLatest } from "@/ui/useLatest";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { EndNear } from "./EndNear";
import { GuardedCell } from "./GuardedCell";
import { PageFooter } from "./PageFooter";
import { useRefresh } from "./useRefresh";

/** What the button that reads on gets. */
export interface MoreProps {
  onPress: () => void;
  busy: boolean;
}

/** What is asked of a list that is read page by page. */
interface Read<Row> extends Pick<
  PagedRows<Row>,
  "rows" | "error" | "loading" | "hasMore" | "loadingMore" | "loadMore" | "retry"
> {
  /** The rows are those of another search, until this one's come. */
  previous?: boolean;
  reload: () => Promise<unknown>;
}

interface Options {
  /** Stands there when the list has nothing. */
  empty?: ReactElement | null;
  /** Stands there when nothing could be read; without it, the list's end says so. */
  failed?: ReactElement;
  /** Stands behind the last row once there are no more, and where there are none. */
  end?: ReactNode;
  /** The button that reads on, in a list that doesn't do so by itself as its end comes near. */
  more?: ComponentType<MoreProps>;
  /** What else a pull refreshes. */
  refreshes?: () => Promise<unknown>;
  /** False while something else has to come first. */
  ready?: boolean;
  /** The list is a part of a page, and its loader stays where the rows will be. */
  inline?: boolean;
  /** How a reader names the list while it loads, and the next page. */
  loading?: string;
  loadingMore?: string;
}

/**
 * All that a list says of its own state: it waits, has nothing, reads on, or couldn't. Spread `listProps` on it. Where
 * rows aren't drawn by a list, `items`, `instead` and `footer` are the same in pieces.
 *
 * A screen that shows only some of the rows gives them in place of the list's own, `{ ...list, rows: pictures }`: as long
 * as they are few, the next page is read at once.
 */
export function usePagedList<Row>(list: Read<Row>, { ready = true, more: More, ...options }: Options) {
  const failed = list.error !== null;
  const rows = list.rows ?? [];
  const seeking = rows.length === 0 && list.hasMore && !failed;
  // That the search before found nothing says nothing of this one.
  const loading = list.loading || (list.previous === true && rows.length === 0);
  const readOn = useLatest(list.loadMore);
  useEffect(() => {
    if (seeking && !list.loadingMore) readOn();
  }, [seeking, list.loadingMore, readOn]);

  const { show, fade } = useLoadGate(!loading && ready && !seeking);
  const refreshControl = useRefresh(list.reload, async () => options.refreshes?.());
  const items = show ? rows : [];
  const nothing = () => {
    if (!show) return <Loader label={options.loading} fill={!options.inline} />;
    if (failed) return options.failed ?? null;
    return options.empty ?? null;
  };
  const instead = items.length === 0 ? nothing() : null;
  const saysItself = items.length === 0 && options.failed !== undefined;
  // While a list is empty, its end is near: its first page may have come and not be drawn yet.
  const readsOn = items.length > 0 && list.hasMore && !More;
  const footer = (
    <PageFooter
      loading={show && list.loadingMore && !More}
      label={options.loadingMore}
      failed={show && failed && !saysItself}
      onRetry={list.retry}
    >
      {show && list.hasMore && More && <More onPress={list.loadMore} busy={list.loadingMore} />}
      {readsOn && <EndNear key={items.length} onNear={list.loadMore} />}
      {show && !list.hasMore && !(failed && items.length === 0) && options.end}
    </PageFooter>
  );
  return {
    show,
    fade,
    items,
    instead,
    footer,
    listProps: {
      data: items,
      CellRendererComponent: GuardedCell,
      ListEmptyComponent: instead,
      ListFooterComponent: footer,
      onEndReached: readsOn ? list.loadMore : undefined,
      onEndReachedThreshold: 1,
      refreshControl,
    },
  };
}

interface WholeList<Row> {
  data: Row[] | undefined;
  error: Error | null;
  isPending: boolean;
  refetch: () => Promise<unknown>;
}

/** A list that comes whole, as `usePagedList` takes it. */
export function wholeList<Row>({ data, error, isPending, refetch }: WholeList<Row>): Read<Row> {
  return {
    rows: data,
    error,
    loading: isPending,
    hasMore: false,
    loadingMore: false,
    loadMore: () => {},
    reload: refetch,
    retry: refetch,
  };
}
