import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { isRefusal } from "@/session/api/isRefusal";
import { conversationsKey } from "@/session/cache/keys";
import { knownInLists } from "@/session/cache/knownInLists";
import type { HeadRule } from "@/session/cache/mergeHead";
import { queryClient } from "@/session/cache/queryClient";
import { usePages, type PagedRows, type Pages } from "@/session/cache/usePages";
import { useBadgeFollows } from "@/session/useBadgeFollows";
import { useOnScreen } from "@/session/useOnScreen";
import { conversationKey, conversationListKey, type ConversationFilter } from "./keys";
import type { Conversation } from "./records";
import { wholeConversations } from "./withDefaults";
import { conversationWrites, isConversation } from "./writes";

const POLL_MS = 5000;
const NEWEST_FIRST: HeadRule<Conversation> = {
  idsOf: ({ id }) => [id],
  sortedBy: ({ lastMessageAt }) => lastMessageAt,
};

export function isUnread({
  unreadCount,
  hasUnseenActivity,
}: Pick<Conversation, "unreadCount" | "hasUnseenActivity">): boolean {
  return unreadCount > 0 || hasUnseenActivity;
}

/**
 * The user's conversations, requests among them, newest first. While the list can be seen it asks for changes, and the
 * tab's badge follows it.
 */
export function useConversations(
  visible: boolean,
  { unreadOnly = false, q = "" }: ConversationFilter = {},
): PagedRows<Conversation> {
  const api = useApi();
  const live = useOnScreen(visible);
  const search = q.trim();
  const list = usePages<Conversation>({
    key: conversationListKey({ unreadOnly, q }),
    ask: async (page) => {
      const answer = await api.conversations({
        ...page,
        ...(unreadOnly && { unreadOnly: "true" }),
        ...(search && { q: search }),
      });
      return conversationWrites.over({ ...answer, data: wholeConversations(answer.data) });
    },
    polls: live,
    pollMs: POLL_MS,
    head: NEWEST_FIRST,
  });
  useBadgeFollows(live, list.rows?.filter((row) => isUnread(row) && !row.muted).length);
  return list;
}

/** The inbox as it was last read, requests among it. */
export function cachedInbox(): Conversation[] {
  const inbox = queryClient.getQueryData<Pages<Conversation>>(conversationsKey);
  return inbox?.pages.flatMap(({ rows }) => rows) ?? [];
}

/**
 * One conversation, as the lists have it until its own record has come. One that nobody knows yet is asked for until it
 * comes: without it, its messages may show, but nobody can write there.
 */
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
    refetchInterval: ({ state }) =>
      refetchMs ?? (state.data === undefined && !isRefusal(state.error) && POLL_MS),
    initialData: () => knownInLists(conversationsKey, isConversation(id))?.row,
    initialDataUpdatedAt: 0,
  });
}
