import { useQuery } from "@tanstack/react-query";
import { ApiError } from "@/session/api/ApiError";
import { useApi } from "@/session/api/ApiContext";
import type { QueryKey } from "@/session/cache/keys";
import { useDebounced } from "@/ui/lists/useDebounced";
import type { SearchFailure } from "./recipientSearchMessages";
import { asksAgain } from "@/session/cache/queryClient";

/** The largest conversation, the user included. */
export const MAX_PARTICIPANTS = 100;

const SEARCH_AFTER_MS = 220;

interface SearchScope {
  /** Only members of this group. */
  group?: string;
  includeSelf?: boolean;
}

function recipientsKey(...search: (string | boolean)[]): QueryKey {
  return ["dm", "recipients", ...search];
}

/** The people whom the user can write to, by name. */
export function useRecipientSearch(query: string, { group, includeSelf = false }: SearchScope = {}) {
  const api = useApi();
  const wanted = query.trim();
  // Whoever empties the field begins anew, with nobody, however quickly they type on.
  const typed = useDebounced(wanted, wanted ? SEARCH_AFTER_MS : 0);
  // Whoever has just been picked isn't missed.
  const text = wanted && typed;
  const { data, error, isFetching } = useQuery({
    queryKey: recipientsKey(text, group ?? "", includeSelf),
    queryFn: async () => (await api.searchRecipients(text, group, includeSelf)).data ?? [],
    enabled: text !== "",
    retry: (failures, failure) => !isInvalid(failure) && asksAgain(failures, failure),
    initialData: text === "" ? [] : undefined,
    // Those whom the last text has found stay until the next answer: what stands below would jump at every letter.
    placeholderData: (before, earlier) => {
      const [inGroup, withSelf] = earlier?.queryKey.slice(-2) ?? [];
      return inGroup === (group ?? "") && withSelf === includeSelf ? before : undefined;
    },
  });
  const hasFailed = wanted === text && !data && !isFetching && error !== null;
  return {
    /** What was searched for. */
    text,
    results: data,
    isFetching,
    failed: hasFailed ? searchFailure(error, group !== undefined) : null,
  };
}

/** The members of a group, to choose from before anything is typed; nothing until they have come. */
export function useGroupRecipients(group: string | undefined) {
  const api = useApi();
  const { data } = useQuery({
    queryKey: recipientsKey("", group ?? ""),
    queryFn: async () => {
      const { data: items, page } = await api.searchRecipients("", group);
      return { items: items ?? [], hasMore: page?.hasMore ?? false };
    },
    enabled: group !== undefined,
  });
  return data;
}

/** The server can't search for such a text, however often it is asked. */
function isInvalid(error: unknown): boolean {
  return error instanceof ApiError && error.status >= 400 && error.status < 500;
}

function searchFailure(error: unknown, inGroup: boolean): SearchFailure {
  const status = error instanceof ApiError ? error.status : null;
  if (status === 0) return "offline";
  if (status === 401) return "signedOut";
  return inGroup && (status === 403 || status === 404) ? "noAccess" : "kavro";
}
