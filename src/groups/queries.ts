import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { groupKey } from "@/session/cache/keys";
import { knownInLists } from "@/session/cache/knownInLists";
import { queryClient } from "@/session/cache/queryClient";
import { usePages } from "@/session/cache/usePages";
import type { DirectorySort } from "./groupsMessages";
import { myGroupsKey } from "./keys";
import { isGroupRecord } from "./record/cachedGroup";
import type { Group, GroupSummary } from "./records";

const FRESH_MS = 30_000;
const COUNT_FRESH_MS = 60_000;
const CHAT_FRESH_MS = 5 * 60_000;

const MOST_PAGES_OF_MINE = 20;
const directoryKey = ["groups", "directory"] as const;

/** The user's groups, in their own order. */
export function useMyGroups({ enabled = true }: { enabled?: boolean } = {}) {
  const api = useApi();
  return useQuery({ ...myGroupsQuery(api), enabled });
}

function myGroupsQuery(api: Api) {
  return { queryKey: myGroupsKey, queryFn: () => readMyGroups(api), staleTime: FRESH_MS };
}

export async function readMyGroups(api: Pick<Api, "groups">): Promise<GroupSummary[]> {
  const groups: GroupSummary[] = [];
  let cursor: string | null | undefined;
  for (let page = 0; page < MOST_PAGES_OF_MINE; page++) {
    const answer = await api.groups({ member: "me", sort: "personal", limit: 100, cursor });
    groups.push(...(answer.data ?? []));
    cursor = answer.page?.hasMore ? answer.page.nextCursor : null;
    if (!cursor) break;
  }
  return groups;
}

/**
 * The cover of one of the user's groups: null when it has none or isn't theirs, undefined until that is known. It
 * makes do with a list of any age, as it stands on every card of the feed.
 */
export function useMyGroupCover(id: number): string | null | undefined {
  const api = useApi();
  const { data, isLoading } = useQuery({
    ...myGroupsQuery(api),
    refetchOnMount: false,
    select: (groups) => groups.find((group) => group.id === id)?.coverImageUrl ?? null,
  });
  return data === undefined && !isLoading ? null : data;
}

/** The directory of groups; off while the nearest ones are wanted, which `useNearGroups` gives. */
export function useDirectory(q: string, sort: DirectorySort, publicOnly = false) {
  const api = useApi();
  const served = sort === "nearest" ? undefined : sort;
  return usePages({
    key: [...directoryKey, q, sort, publicOnly],
    ask: ({ cursor }) => api.groups({ q, sort: served, ...publicParam(publicOnly), cursor }),
    enabled: served !== undefined,
    // The groups of another search would pass for those of this one.
    follows: () => false,
  });
}

export function useNearGroups(enabled = true, publicOnly = false) {
  const api = useApi();
  return useQuery({
    queryKey: ["groups", "near", publicOnly],
    queryFn: async () => (await api.nearGroups(publicOnly)).data,
    enabled,
  });
}

/** How many groups a search finds in all, and how many of them aren't on the map. */
export function useGroupCount(q: string, publicOnly = false) {
  const api = useApi();
  return useQuery({
    queryKey: ["groups", "count", q, publicOnly],
    queryFn: async () => {
      const { data } = await api.groupCount({ q, ...publicParam(publicOnly) });
      return { total: data.total, unplaced: data.withoutLocation };
    },
    staleTime: COUNT_FRESH_MS,
    placeholderData: keepPreviousData,
  });
}

function publicParam(publicOnly: boolean): { public?: "true" } {
  return publicOnly ? { public: "true" } : {};
}

/**
 * A group by its slug, or by its id where only that is known; off while `ref` is missing. One that is known from a
 * list shows at once.
 */
export function useGroup(ref: string | undefined) {
  const api = useApi();
  return useQuery({
    queryKey: groupKey(ref ?? ""),
    queryFn: async () => (await api.group(ref ?? "")).data,
    enabled: ref !== undefined,
    staleTime: FRESH_MS,
    initialData: () => listedGroup(ref)?.row,
    // As old as the list: an old row shows while the group itself is read.
    initialDataUpdatedAt: () => listedGroup(ref)?.readAt,
  });
}

function listedGroup(ref: string | undefined): { row: Group; readAt: number } | undefined {
  if (ref === undefined) return undefined;
  const isIt = isGroupRecord(ref);
  const mine = queryClient.getQueryData<GroupSummary[]>(myGroupsKey)?.find(isIt);
  if (!mine) return knownInLists(directoryKey, isIt);
  return { row: mine, readAt: queryClient.getQueryState(myGroupsKey)?.dataUpdatedAt ?? 0 };
}

/** Where the group's chat is. Null when that can't be told: the group's page then simply has no chat. */
export function useGroupChat(ref: string, enabled: boolean) {
  const api = useApi();
  return useQuery({
    queryKey: groupKey(ref, "chat"),
    queryFn: () =>
      api.groupChat(ref).then(
        ({ data }) => data,
        () => null,
      ),
    enabled,
    staleTime: CHAT_FRESH_MS,
  });
}
