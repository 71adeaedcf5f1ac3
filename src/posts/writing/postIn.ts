import { emptyPoll, hasContent, RESULTS, type PollDraft } from "@/compose/polls/pollDraft";
import type { MentionLabel } from "@/compose/text/richField";
import { writingsOf } from "@/compose/writing/writingsOf";
import type { Writing, WritingKind, Written } from "@/compose/writing/Writing";
import { isNumber, isOn, isText, listOf, oneOf, orNull, recordOf } from "@/ui/forms/draftValues";

/** What belongs to a post besides its text and files. */
export interface PostParts {
  /** Names for the people whom a formatted text mentions by id alone. */
  labels?: MentionLabel[];
  /** Empty while the post has none, or its title isn't shown. */
  title: string;
  isAnonymous: boolean;
  /** The address whose preview the writer dismissed. */
  dismissed: string | null;
  poll: PollDraft | null;
  /** The one that is being written in its sheet. */
  nextPoll: PollDraft;
}

export type PostWriting = Writing<PostParts>;
export type WrittenPost = Written<PostParts>["content"];

const isPoll = recordOf<PollDraft>({
  question: isText,
  options: listOf(isText),
  multiple: isOn,
  anonymous: isOn,
  results: oneOf(RESULTS),
  closeAt: orNull(isNumber),
});

/** Whether a post says something without files. */
export function says({ text, title, poll, nextPoll }: WrittenPost): boolean {
  return text.trim() !== "" || title.trim() !== "" || poll !== null || hasContent(nextPoll);
}

export const POST: WritingKind<PostParts> = {
  empty: {
    labels: undefined,
    title: "",
    isAnonymous: false,
    dismissed: null,
    poll: null,
    nextPoll: emptyPoll(),
  },
  tests: {
    labels: (value): value is MentionLabel[] | undefined => value === undefined || Array.isArray(value),
    title: isText,
    isAnonymous: isOn,
    dismissed: orNull(isText),
    poll: orNull(isPoll),
    nextPoll: isPoll,
  },
  says,
  stays: true,
};

const writings = writingsOf(POST);

/** The new post that is being written in a group. */
export const postIn = (slug: string): PostWriting => writings(`post:${slug}`);
