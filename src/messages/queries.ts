import { useState, useSyncExternalStore } from "react";
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { conversationsKey } from "@/session/cache/keys";
import { pagingOf } from "@/session/cache/polledPaging";
import { queryClient } from "@/session/cache/queryClient";
import { useBadgeFollows } from "@/session/useBadgeFollows";
import { useOnScreen } from "@/session/useOnScreen";
import { conversationKey, conversationListKey, type ConversationFilter } from "./keys";
import { ListReader, listName } from "./ListReader";
import type { Conversation } from "./records";
import { wholeConversations } from "./withDefaults";

export function isUnread({
  unreadCount,
  hasUnseenActivity,
}: Pick<Conversation, "unreadCount" | "hasUnseenActivity">): boolean {
  return unreadCount > 0 || hasUnseenActivity;
}

/**
 * The user's conversations, requests among them, newest first. While the list can be seen it asks for changes, and the
 * tab's badge follows it. Rows of another filter stay until the first answer to a new one: `previous` tells.
 */
export function useConversations(visible: boolean, filter: ConversationFilter = {}) {
  const api = useApi();
  const live = useOnScreen(visible);
  const [reader] = useState(() => new ListReader(api));
  const { data, error, isPending, isPlaceholderData, refetch } = useQuery({
    queryKey: conversationListKey(filter),
    queryFn: ({ signal }) => reader.head(filter, signal),
    refetchInterval: live ? () => reader.pollMs : false,
    placeholderData: keepPreviousData,
  });

  const list = listName(filter);
  const hasMore = useHasMore(list);
  const [page, setPage] = useState<{ list: string; state: "loading" | "failed" } | null>(null);
  const loadMore = () => {
    if (!hasMore || page?.state === "loading") return;
    setPage({ list, state: "loading" });
    reader.older(filter).then(
      () => setPage(null),
      () => setPage({ list, state: "failed" }),
    );
  };

  useBadgeFollows(live, data?.filter((row) => isUnread(row) && !row.muted).length);
  return {
    conversations: data,
    error,
    loading: isPending,
    previous: isPlaceholderData,
    reload: refetch,
    hasMore,
    loadMore,
    loadingMore: page?.state === "loading",
    /** The next page didn't come; `loadMore` asks for it again. */
    moreFailed: page?.state === "failed" && page.list === list,
  };
}

/** Follows the cache, as the cursor changes with the rows. */
function useHasMore(list: string): boolean {
  const read = () => Boolean(pagingOf(list).next);
  return useSyncExternalStore(followCache, read, read);
}

function followCache(listener: () => void): () => void {
  return queryClient.getQueryCache().subscribe(listener);
}

/** One conversation, as the lists have it until its own record has come. */
export function useConversation(id: number, { refetchMs }: { refetchMs?: number } = {}) {
  const api = useApi();
  return useQuery({
    queryKey: conversationKey(id),
    queryFn: async () => {
      const [conversation] = wholeConversations([(await api.conversation(id)).data]);
      if (!conversation) throw new Error("The server sent no conversation");
      return conversation;
    },
    enabled: id > 0,
    refetchInterval: refetchMs ?? false,
    initialData: () => fromLists(id),
    initialDataUpdatedAt: 0,
  });
}

function fromLists(id: number): Conversation | undefined {
  return queryClient
    .getQueriesData<Conversation[]>({ queryKey: conversationsKey })
    .flatMap(([, rows]) => rows ?? [])
    .find((row) => row.id === id);
}
