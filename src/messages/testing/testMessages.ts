/*
 * Builds complete messages for tests from an id alone, with times that rise with the id.
 */
import type { Message } from "../records";

/** A message of a test's own, written by somebody else unless `fields` say otherwise. */
export function testMessage(id: number, fields: Partial<Message> = {}): Message {
  // The id counts as seconds after 08:00 UTC, so 61 gives 08:01:01. A `createdAt` in `fields`
  // leaves `publishedAt` and `updatedAt` as they are here.
  const createdAt = new Date(Date.UTC(2026, 2, 2, 8, 0, id)).toISOString();
  return {
    id,
    conversationId: 7,
    kind: "regular",
    actionCode: null,
    actionText: null,
    author: { id: 2, name: "Amina Said", avatar: { small: "", medium: "", large: "" }, isBot: false },
    importedAuthorName: null,
    isMine: false,
    bodyMarkdown: `Besked ${id}`,
    bodyHtml: null,
    bodyBlocks: null,
    bodyFormat: 1,
    createdAt,
    publishedAt: createdAt,
    updatedAt: createdAt,
    editedAt: null,
    replyToMessageId: null,
    replyTo: null,
    reactions: [],
    attachments: [],
    can: { react: true, quote: true, edit: false, delete: false },
    ...fields,
  };
}

/**
 * Both ends are included: 3 to 5 gives three messages.
 */
export function testMessages(from: number, to: number): Message[] {
  return Array.from({ length: to - from + 1 }, (_, index) => testMessage(from + index));
}
