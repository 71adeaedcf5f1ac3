import { conversationsKey, type QueryKey } from "@/session/cache/keys";
import { dropEverywhere, patchEverywhere, type Undo } from "@/session/cache/everywhere";
import { forgetInboxStates } from "@/session/cache/polledPaging";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { isRecord } from "@/session/isRecord";
import { conversationKey, messagingKey } from "./keys";
import type { Conversation } from "./records";

type Changes = Partial<Conversation>;

const chains = new Map<number, WriteChain>();
/** Changes that the server may not know of when it answers a list. */
let unconfirmed: readonly { id: number; changes: Changes }[] = [];

onWipe(() => {
  chains.clear();
  unconfirmed = [];
});

const beginsWith = (key: QueryKey, start: QueryKey) => start.every((part, index) => key[index] === part);
const isList = (key: QueryKey) => beginsWith(key, conversationsKey);

const isConversation =
  (id: number) =>
  (value: object): value is Conversation =>
    isRecord(value) && value.id === id && "lastMessageAt" in value;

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
  void readListsAnew();
  void queryClient.invalidateQueries({ queryKey: messagingKey });
}

async function readListsAnew(): Promise<void> {
  await dropReads();
  await queryClient.invalidateQueries({ queryKey: conversationsKey });
}

/** An answer that is on its way would bring the old state back. */
function dropReads(): Promise<void> {
  return queryClient.cancelQueries({
    queryKey: conversationsKey,
    predicate: ({ state }) => state.data !== undefined,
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
  const own = { id, changes };
  const chain = chains.get(id) ?? new WriteChain();
  chains.set(id, chain);
  unconfirmed = [...unconfirmed, own];
  const undo = patchConversation(id, changes);
  void dropReads();
  try {
    return await chain.add(send).answer;
  } catch (failure) {
    if (!stays) undo();
    // A list that was read meanwhile has the change in it, and would hear that nothing is new.
    forgetInboxStates();
    throw failure;
  } finally {
    unconfirmed = unconfirmed.filter((one) => one !== own);
    void readListsAnew();
  }
}

/** The rows of an answer, with what the user has changed since it was asked for. */
export function withUnconfirmed(rows: Conversation[]): Conversation[] {
  if (unconfirmed.length === 0) return rows;
  return rows.map((row) =>
    unconfirmed
      .filter(({ id }) => id === row.id)
      .reduce((shown, { changes }) => ({ ...shown, ...changes }), row),
  );
}
