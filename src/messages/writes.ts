import { conversationsKey, type QueryKey } from "@/session/cache/keys";
import { dropEverywhere, patchEverywhere, type Undo } from "@/session/cache/everywhere";
import { ListWrites } from "@/session/cache/ListWrites";
import { queryClient } from "@/session/cache/queryClient";
import type { Pages } from "@/session/cache/usePages";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { conversationKey, messagingKey } from "./keys";
import type { Conversation } from "./records";

type Changes = Partial<Conversation>;

export const conversationWrites = new ListWrites<Conversation>(conversationsKey);
const chains = new Map<number, WriteChain>();
onWipe(() => chains.clear());

const beginsWith = (key: QueryKey, start: QueryKey) => start.every((part, index) => key[index] === part);
const isList = (key: QueryKey) => beginsWith(key, conversationsKey);

/** Whether a cached value is the conversation's record, as every list has it. */
export const isConversation =
  (id: number) =>
  (value: object): value is Conversation =>
    "id" in value && value.id === id && "lastMessageAt" in value;

/** Changes a conversation in every list and in its own record. */
export function patchConversation(id: number, changes: Changes): Undo {
  const own = conversationKey(id);
  return patchEverywhere(
    isConversation(id),
    () => changes,
    (key) => isList(key) || beginsWith(key, own),
  );
}

/** The user has left a conversation, or it is otherwise no longer theirs. */
export function dropConversation(id: number): void {
  dropEverywhere(isConversation(id), isList);
  conversationsChanged();
}

/** Conversations have come or gone: lists are read again, and so is whether and where the user can write to people. */
export function conversationsChanged(): void {
  void conversationWrites.readAnew();
  void queryClient.invalidateQueries({ queryKey: messagingKey });
}

/** Brings a conversation to the top of the inbox. */
export function raiseConversation(id: number): void {
  void conversationWrites.dropReads();
  queryClient.setQueryData<Pages<Conversation>>(conversationsKey, (inbox) => {
    const row = inbox?.pages.flatMap(({ rows }) => rows).find((one) => one.id === id);
    if (!inbox || !row) return inbox;
    const pages = inbox.pages.map((page, index) => {
      const others = page.rows.filter((one) => one.id !== id);
      return { ...page, rows: index === 0 ? [row, ...others] : others };
    });
    return { ...inbox, pages };
  });
}

interface WriteOptions {
  /** The change stays when the server doesn't take it. */
  stays?: boolean;
}

/**
 * Shows a change at once and sends it when its turn comes; no list that is read meanwhile takes it back. Fails as the
 * request does, and the conversation is then as it was.
 */
export async function writeConversation<Answer>(
  id: number,
  changes: Changes,
  send: () => Promise<Answer>,
  { stays = false }: WriteOptions = {},
): Promise<Answer> {
  const chain = chains.get(id) ?? new WriteChain();
  chains.set(id, chain);
  const undo = patchConversation(id, changes);
  try {
    return await conversationWrites.send(
      (row) => (row.id === id ? { ...row, ...changes } : row),
      () => chain.add(send).answer,
    );
  } catch (failure) {
    if (!stays) undo();
    throw failure;
  }
}
