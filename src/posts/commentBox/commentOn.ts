import { writingsOf } from "@/compose/writing/writingsOf";
import type { Writing, WritingKind } from "@/compose/writing/Writing";
import type { Comment } from "@/posts/records";
import { isNumber, isOn, isText, orNull } from "@/ui/forms/draftValues";

/** What belongs to a comment besides its text and files. */
export interface CommentParts {
  /** The comment that it answers; null for one on the post itself. */
  answers: number | null;
  /** The mention with which an answer begins, as long as nothing else is written. */
  greeting: string | null;
  isAnonymous: boolean;
  /** The link whose preview the writer closed. */
  dismissed: string | null;
}

export type CommentWriting = Writing<CommentParts>;

export const COMMENT: WritingKind<CommentParts> = {
  empty: { answers: null, greeting: null, isAnonymous: false, dismissed: null },
  tests: {
    answers: orNull(isNumber),
    greeting: orNull(isText),
    isAnonymous: isOn,
    dismissed: orNull(isText),
  },
  says: ({ text, greeting }) => text.trim() !== "" && text !== greeting,
  next: ({ isAnonymous }) => ({ isAnonymous }),
};

/** The comment that is being written on a post. */
export const commentOn = writingsOf(COMMENT);

/** Turns what is written to a comment, or to the post itself. */
export function aimAt(writing: CommentWriting, comment: Comment | null, selfId: number | null): void {
  const answered = comment?.id ?? null;
  if (answered === writing.state.get().field.content.answers) return;
  // What may stand in the thread by now isn't an answer to somebody else.
  if (comment && writing.state.get().field.unanswered) writing.putAside();
  const { text, greeting, mentions } = writing.state.get().field.content;
  // Whoever was to be answered first isn't meant any more.
  const kept = text === greeting ? { text: "", mentions: [] } : { text, mentions };
  const { author = null, isAnonymous = false } = comment ?? {};
  if (!author?.name || isAnonymous || author.id === selfId || kept.text.trim() !== "") {
    writing.change({ ...kept, answers: answered, greeting: null });
    return;
  }
  const greets = `@${author.name} `;
  const mention = { id: author.id, name: author.name };
  writing.change({ text: greets, mentions: [mention], answers: answered, greeting: greets });
}
