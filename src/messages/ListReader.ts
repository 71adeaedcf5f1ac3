import type { Api } from "@/session/api/createApi";
import type { ConversationQuery } from "@/session/api/messageCalls";
import { pollHead, readNext } from "@/session/cache/polledPaging";
import { queryClient } from "@/session/cache/queryClient";
import { conversationListKey, type ConversationFilter } from "./keys";
import type { Conversation } from "./records";
import { wholeConversations } from "./withDefaults";
import { withUnconfirmed } from "./writes";

/** Until the server names a pace of its own. */
const FIRST_POLL_MS = 5000;

/** Reads the lists of conversations for one screen. */
export class ListReader {
  pollMs = FIRST_POLL_MS;

  constructor(private readonly api: Pick<Api, "conversations">) {}

  /** The rows that the list has from now on: with what is new at its head. */
  async head(filter: ConversationFilter, signal: AbortSignal): Promise<Conversation[]> {
    const { name, store, asked } = listOf(filter);
    const ask = async (ifChanged: string | undefined) => {
      const answer = await this.api.conversations({ ...asked, ...(ifChanged && { ifChanged }) });
      if (answer.meta.pollAfterMs) this.pollMs = answer.meta.pollAfterMs;
      return { ...answer, data: wholeConversations(answer.data) };
    };
    return withUnconfirmed(await pollHead(name, store, ask, signal));
  }

  /** Adds the next older page to the list. */
  async older(filter: ConversationFilter): Promise<void> {
    const { name, store, asked } = listOf(filter);
    await readNext(name, store, async (cursor) => {
      const answer = await this.api.conversations({ ...asked, cursor });
      return { ...answer, data: wholeConversations(answer.data) };
    });
  }
}

/** How the memory of its pages names a list. */
export function listName(filter: ConversationFilter): string {
  return JSON.stringify(conversationListKey(filter));
}

function listOf(filter: ConversationFilter) {
  const queryKey = conversationListKey(filter);
  const q = filter.q?.trim();
  const asked: ConversationQuery = { ...(filter.unreadOnly && { unreadOnly: "true" }), ...(q && { q }) };
  const store = {
    read: () => queryClient.getQueryData<Conversation[]>(queryKey),
    write: (rows: Conversation[]) => void queryClient.setQueryData(queryKey, rows),
  };
  return { name: listName(filter), store, asked };
}
