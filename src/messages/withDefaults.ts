import type { Conversation, ConversationPermissions, Message, MessagePermissions } from "./records";

// What a server leaves out, of another version than this one, must not make a whole screen fail.

const MAY_NOTHING: MessagePermissions = { react: false, quote: false, edit: false, delete: false };
const MAY_DO_NOTHING: ConversationPermissions = {
  reply: false,
  accept: false,
  decline: false,
  leave: false,
  mute: false,
  markRead: false,
  markUnread: false,
  addParticipants: false,
  rename: false,
  report: false,
};

/** The messages of an answer, each with all that is drawn of it. */
export function wholeMessages(rows: readonly Message[] | null | undefined): Message[] {
  return listOf(rows).map((message) => ({
    ...message,
    reactions: message.reactions ?? [],
    attachments: message.attachments ?? [],
    can: message.can ?? MAY_NOTHING,
  }));
}

export function wholeConversations(rows: readonly Conversation[] | null | undefined): Conversation[] {
  return listOf(rows).map((conversation) => ({
    ...conversation,
    participants: conversation.participants ?? [],
    can: conversation.can ?? MAY_DO_NOTHING,
  }));
}

function listOf<Row>(rows: readonly Row[] | null | undefined): readonly Row[] {
  const list: readonly Row[] = Array.isArray(rows) ? rows : [];
  return list.filter((row) => typeof row === "object" && row !== null);
}
