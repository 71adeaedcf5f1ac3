import { writingsOf } from "@/compose/writing/writingsOf";
import type { Writing, WritingKind } from "@/compose/writing/Writing";
import { isNumber, orNull } from "@/ui/forms/draftValues";

interface MessageParts {
  /** The message that it answers. */
  replyTo: number | null;
}

export type MessageWriting = Writing<MessageParts>;

export const MESSAGE: WritingKind<MessageParts> = {
  empty: { replyTo: null },
  tests: { replyTo: orNull(isNumber) },
};

const writings = writingsOf(MESSAGE);

/** The message that is being written in a conversation. */
export const messageIn = (conversation: number) => writings(`message:${conversation}`);
