import type { Message } from "@/messages/records";
import { deleteStored, DM_MESSAGES, readStored, writeStored } from "./fileStore";
import { currentOwner, isShowable, ownedBy, type Owned } from "./ownedFiles";

/** The newest messages of the conversations opened last, so that these open without a network. */
export const MESSAGES_KEPT = 40;
const CONVERSATIONS_KEPT = 12;

const INDEX = `${DM_MESSAGES}index`;

interface DmMessageCacheFile extends Owned {
  messages: Message[];
}

export function readMessages(conversationId: number): Message[] | null {
  const userId = currentOwner();
  if (userId === null) return null;
  const file = readStored(DM_MESSAGES + conversationId);
  return isShowable(file, userId) && Array.isArray(file.messages) ? file.messages : null;
}

export function keepMessages(conversationId: number, messages: readonly Message[]): void {
  const userId = currentOwner();
  if (userId === null) return;
  const file: DmMessageCacheFile = { ...ownedBy(userId), messages: messages.slice(-MESSAGES_KEPT) };
  writeStored(DM_MESSAGES + conversationId, file);

  const index = readStored(INDEX);
  const others: unknown[] = Array.isArray(index) ? index.filter((id) => id !== conversationId) : [];
  const latestFirst = [conversationId, ...others];
  latestFirst.slice(CONVERSATIONS_KEPT).forEach((id) => deleteStored(DM_MESSAGES + String(id)));
  writeStored(INDEX, latestFirst.slice(0, CONVERSATIONS_KEPT));
}

export function forgetMessages(conversationId: number): void {
  deleteStored(DM_MESSAGES + conversationId);
}
