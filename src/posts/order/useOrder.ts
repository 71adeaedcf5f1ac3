import { useState, useSyncExternalStore } from "react";
import type { QueryKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Pages } from "@/session/cache/usePages";
import type { FeedSort } from "./feedSorts";

/** The order of one list of posts. `keyOf` names the cached list of each order. */
export function useOrder(keyOf: (sort: FeedSort) => QueryKey) {
  const [{ sort, chosenAt }, setChoice] = useState<{ sort: FeedSort; chosenAt: number }>({
    sort: "newest",
    chosenAt: 0,
  });
  const readWaiting = () => !answeredSince(keyOf(sort), chosenAt);
  /** The list of the chosen order hasn't been answered yet: what is cached of it may be long out of order. */
  const waiting = useSyncExternalStore(followCache, readWaiting, readWaiting);
  const choose = (next: FeedSort) => {
    readAnew(keyOf(next));
    setChoice({ sort: next, chosenAt: Date.now() });
  };
  return { sort, choose, waiting };
}

function followCache(listener: () => void): () => void {
  return queryClient.getQueryCache().subscribe(listener);
}

/** A failure is an answer too: then the list shows what it has. */
function answeredSince(key: QueryKey, chosenAt: number): boolean {
  if (chosenAt === 0) return true;
  const state = queryClient.getQueryState(key);
  return state !== undefined && Math.max(state.dataUpdatedAt, state.errorUpdatedAt) >= chosenAt;
}

/** Has the list read again when it next shows, and only its first page. */
function readAnew(key: QueryKey): void {
  cutToFirstPage(key);
  void queryClient.invalidateQueries({ queryKey: key, exact: true, refetchType: "none" });
}

/** The list counts as no newer than it was. */
export function cutToFirstPage(key: QueryKey): void {
  // A next page that is still on its way would bring the former ones back, and count as an answer.
  void queryClient.cancelQueries({ queryKey: key, exact: true });
  const updatedAt = queryClient.getQueryState(key)?.dataUpdatedAt;
  queryClient.setQueryData<Pages<unknown>>(
    key,
    (list) => list && { pages: list.pages.slice(0, 1), pageParams: list.pageParams.slice(0, 1) },
    { updatedAt },
  );
}
