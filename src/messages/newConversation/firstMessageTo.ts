import { writingsOf } from "@/compose/writing/writingsOf";
import { isNumber, isOn, isText, listOf, orNull, recordOf } from "@/ui/forms/draftValues";
import type { Person } from "@/session/records";

const isPerson = recordOf<Person>({
  id: isNumber,
  name: orNull(isText),
  avatar: recordOf({ small: isText, medium: isText, large: isText }),
  isBot: isOn,
});

interface FirstMessageParts {
  people: readonly Person[];
}

const isFor = (people: readonly Person[], others: readonly Person[]) =>
  people.length === others.length && people.every(({ id }) => others.some((other) => other.id === id));

const writings = writingsOf<FirstMessageParts>({
  empty: { people: [] },
  tests: { people: listOf(isPerson) },
  goesOn: (sent, since) => since.people.length === 0 || isFor(sent.people, since.people),
  // What was written to others must be addressed anew.
  join: (sent, since) =>
    since.people.length === 0 || isFor(sent.people, since.people) ? sent : { people: [] },
});

/** Whom a screen for a new conversation was opened for: a user, the members of a group, or those who talk about a post. */
export interface Opening {
  toUserId?: number;
  group?: string;
  postId?: number;
}

/** The first message of a new conversation, and whom it is for. */
export function firstMessageTo({ toUserId, group, postId }: Opening) {
  const whom = toUserId ?? (group && `group:${group}`) ?? (postId && `post:${postId}`);
  return writings(whom ? `message:new:${whom}` : "message:new");
}
