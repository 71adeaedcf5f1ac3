/*
 * Keeps the end of each recently opened conversation in a file of its own, and an index of their
 * ids with the latest first. Keeping messages stamps the file with the current owner and moves the
 * conversation to the front of the index. Reading gives null without an owner, or when the file is
 * another user's, too old or of another version.
 */
import type { Message } from "@/messages/records";
import { deleteStored, DM_MESSAGES, readStored, writeStored } from "./fileStore";
import { currentOwner, isShowable, ownedBy, type Owned } from "./ownedFiles";

/** The newest messages of the conversations opened last, so that these open without a network. */
export const MESSAGES_KEPT = 40;
const CONVERSATIONS_KEPT = 12;

const INDEX = `${DM_MESSAGES}index`;

interface DmMessageCacheFile extends Owned {
  messages: Message[];
  /** They go back to the conversation's beginning. */
  whole?: boolean;
}

export function readMessages(conversationId: number): Message[] | null {
  return readFile(conversationId)?.messages ?? null;
}

/** Whether the conversation is known to begin with the first of its kept messages. */
export function keepsBeginning(conversationId: number): boolean {
  return readFile(conversationId)?.whole === true;
}

function readFile(conversationId: number): Pick<DmMessageCacheFile, "messages" | "whole"> | null {
  const userId = currentOwner();
  if (userId === null) return null;
  const file = readStored(DM_MESSAGES + conversationId);
  if (!isShowable(file, userId) || !Array.isArray(file.messages)) return null;
  return { messages: file.messages, whole: file.whole === true };
}

export function keepMessages(conversationId: number, messages: readonly Message[], isWhole = false): void {
  const userId = currentOwner();
  if (userId === null) return;
  // The messages must come oldest first, as the last 40 are taken. With 41 the first is cut off,
  // so `whole` is left out even when the caller passes `isWhole`.
  const file: DmMessageCacheFile = {
    ...ownedBy(userId),
    messages: messages.slice(-MESSAGES_KEPT),
    ...(isWhole && messages.length <= MESSAGES_KEPT && { whole: true }),
  };
  writeStored(DM_MESSAGES + conversationId, file);

  const index = readStored(INDEX);
  // Taking the id out first keeps it from standing in the index twice. An index that isn't an
  // array counts as empty.
  const others: unknown[] = Array.isArray(index) ? index.filter((id) => id !== conversationId) : [];
  const latestFirst = [conversationId, ...others];
  latestFirst.slice(CONVERSATIONS_KEPT).forEach((id) => deleteStored(DM_MESSAGES + String(id)));
  writeStored(INDEX, latestFirst.slice(0, CONVERSATIONS_KEPT));
}

export function forgetMessages(conversationId: number): void {
  deleteStored(DM_MESSAGES + conversationId);
}
