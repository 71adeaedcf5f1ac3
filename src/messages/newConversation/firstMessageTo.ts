import { writtenText } from "@/compose/composer/writtenText";
import type { Piece, Writing } from "@/compose/writing/Writing";
import { writingsOf } from "@/compose/writing/writingsOf";
import { draftKeys } from "@/session/drafts";
import type { Person } from "@/session/records";
import { isText, listOf, orNull } from "@/ui/forms/draftValues";
import { isPerson } from "../isPerson";
import { isFree, type MessageWriting } from "../messageIn";
import type { Conversation, Message } from "../records";

interface FirstMessageParts {
  people: readonly Person[];
  /** What a conversation is called that begins with it; null leaves it to the names of its people. */
  name: string | null;
}

export type FirstMessageWriting = Writing<FirstMessageParts>;
export type FirstMessagePiece = Piece<FirstMessageParts>;

const writings = writingsOf<FirstMessageParts>({
  empty: { people: [], name: null },
  tests: { people: listOf(isPerson), name: orNull(isText) },
});

/** Whom a screen for a new conversation was opened for: a user, the members of a group, or those who talk about a post. */
export interface Opening {
  toUserId?: number;
  group?: string;
  postId?: number;
}

const KEY = "message:new";

/** The first message of a new conversation, and whom it is for. */
export function firstMessageTo({ toUserId, group, postId }: Opening): FirstMessageWriting {
  const whom = toUserId ?? (group && `group:${group}`) ?? (postId && `post:${postId}`);
  return writings(whom ? `${KEY}:${whom}` : KEY);
}

/** All that aren't sent, whatever their screens were opened for. */
export function firstMessages(): FirstMessageWriting[] {
  return draftKeys()
    .filter((key) => key.startsWith(KEY))
    .map(writings);
}

/** Whom somebody writes to in a conversation. Nobody, where that isn't known of all, or belongs to a group. */
export function peopleIn(
  conversation: Pick<Conversation, "group" | "isSelfConversation" | "participants" | "participantCount">,
): number[] {
  const { group, isSelfConversation, participants, participantCount } = conversation;
  if (group || participants.length !== participantCount) return [];
  return participants.filter(({ isSelf }) => isSelf === isSelfConversation).map(({ user }) => user.id);
}

/** Whether a piece is for exactly these people. */
export function isFor({ content }: FirstMessagePiece, people: readonly number[]): boolean {
  const ids = new Set(content.people.map(({ id }) => id));
  return ids.size > 0 && ids.size === people.length && people.every((id) => ids.has(id));
}

/** What somebody has written for exactly these people. */
export function piecesFor(
  { field, sent }: { field: FirstMessagePiece; sent: readonly FirstMessagePiece[] },
  people: readonly number[],
): FirstMessagePiece[] {
  const isWritten = field.content !== field.start && field.content.text.trim() !== "";
  return [...sent, ...(isWritten ? [field] : [])].filter((piece) => isFor(piece, people));
}

/** Whether what is on its way stands among the messages already: its answer may come long after it. */
export function isAmong(
  { isAway, unanswered, content }: FirstMessagePiece,
  messages: readonly Message[],
): boolean {
  if (!isAway || !unanswered) return false;
  const { since = 0 } = unanswered;
  const text = writtenText(content.text);
  return messages.some(
    // The same words may have been written before.
    ({ isMine, bodyMarkdown, createdAt }) => isMine && bodyMarkdown === text && Date.parse(createdAt) > since,
  );
}

/** One that may have arrived stays what it is, or it would arrive twice. */
export function canMove({ isAway, unanswered }: FirstMessagePiece): boolean {
  return !isAway && !unanswered;
}

/** What was begun for the people of a conversation goes on in its field, unless something stands there. */
export function moveFirstMessage(people: readonly number[], there: MessageWriting): void {
  if (!isFree(there)) return;
  for (const writing of firstMessages()) {
    // What is being typed, before one that was refused.
    const piece = piecesFor(writing.state.get(), people).filter(canMove).at(-1);
    if (!piece) continue;
    const { text, mentions } = piece.content;
    there.change({ text, mentions });
    there.files.replace(piece.files.state.get().drafts);
    piece.files.replace([]);
    return writing.drop(piece);
  }
}
