import type { Writing } from "@/compose/writing/Writing";
import { writingsOf } from "@/compose/writing/writingsOf";
import { listOf } from "@/ui/forms/draftValues";
import type { Person } from "@/session/records";
import { isPerson } from "../isPerson";
import { messageIn } from "../messageIn";

interface FirstMessageParts {
  people: readonly Person[];
}

export type FirstMessageWriting = Writing<FirstMessageParts>;

const writings = writingsOf<FirstMessageParts>({
  empty: { people: [] },
  tests: { people: listOf(isPerson) },
  // What is typed on is for the same people.
  next: ({ people }) => ({ people }),
});

/** Whom a screen for a new conversation was opened for: a user, the members of a group, or those who talk about a post. */
export interface Opening {
  toUserId?: number;
  group?: string;
  postId?: number;
}

/** The first message of a new conversation, and whom it is for. */
export function firstMessageTo({ toUserId, group, postId }: Opening): FirstMessageWriting {
  const whom = toUserId ?? (group && `group:${group}`) ?? (postId && `post:${postId}`);
  return writings(whom ? `message:new:${whom}` : "message:new");
}

/**
 * What was begun for people who have a conversation already belongs into that, unless something stands there. One that
 * may have arrived is looked for first, where it was written.
 */
export function moveInto(conversation: number, writing: FirstMessageWriting): void {
  const there = messageIn(conversation);
  if (writing.isEmpty || writing.state.get().field.unanswered || !there.isEmpty) return;
  there.change({ text: writing.state.get().field.content.text });
  writing.change({ text: "" });
}
