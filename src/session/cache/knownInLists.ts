import type { QueryKey } from "./keys";
import { queryClient } from "./queryClient";
import type { Pages } from "./usePages";

/** A row that `is` recognises in the paged lists whose keys begin with `prefix`, with the time of that list's answer. */
export function knownInLists<Row extends object>(
  prefix: QueryKey,
  is: (value: object) => value is Row,
): { row: Row; readAt: number } | undefined {
  for (const [key, list] of queryClient.getQueriesData<Pages<object>>({ queryKey: prefix })) {
    const row = list?.pages.flatMap(({ rows }) => rows).find(is);
    if (row) return { row, readAt: queryClient.getQueryState(key)?.dataUpdatedAt ?? 0 };
  }
  return undefined;
}
