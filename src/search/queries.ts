import { useApi } from "@/session/api/ApiContext";
import { ApiError, errorCode } from "@/session/api/ApiError";
import { asksAgain } from "@/session/cache/queryClient";
import { usePages } from "@/session/cache/usePages";
import { MIN_QUERY_LENGTH } from "./recentSearches";
import type { SearchType } from "./searchTypes";

const FRESH_MS = 60_000;

/** What a search finds, in all groups or in the one whose id is `scope`. */
export function useSearch(text: string, type: SearchType, scope: number | null) {
  const api = useApi();
  return usePages({
    key: ["search", text, type, scope],
    ask: ({ cursor }, { signal }) =>
      api.search({ q: text, types: type === "all" ? undefined : type, cursor, inGroup: scope }, signal),
    enabled: text.length >= MIN_QUERY_LENGTH,
    // The hits of another search would pass for those of this one.
    follows: () => false,
    staleTime: FRESH_MS,
    retry: (failures, error) => !searchTookTooLong(error) && asksAgain(failures, error),
  });
}

/** The server gave up on the search, and would do so again. */
export function searchTookTooLong(error: unknown): boolean {
  return error instanceof ApiError && errorCode(error.body) === "searchTimedOut";
}
