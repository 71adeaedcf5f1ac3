/*
 * Checks two pure functions: situationOf, which turns the facts about the chosen people into what
 * the screen shows, and recentPeople, which picks people from the inbox. The rows of the table
 * name just the fields that matter to their case, since toMatchObject passes over the rest. User 1
 * is oneself throughout, so 1 picked alone leads to notes where another person leads to an
 * embedded conversation.
 */
import type { Conversation } from "../records";
import { recentPeople } from "./recentPeople";
import { situationOf } from "./situation";

const SELF = 1;
const had = { conversationId: 11 };
const left = { conversationId: null, leftConversationId: 12 };
const none = { conversationId: null };

// The columns are title, picked ids, choosing, known and expected. In known, undefined is an
// answer still awaited and null a check that failed: for [2] the first holds the composer back,
// while the second lets the user write.
test.each<[string, number[], boolean, object | null | undefined, object]>([
  ["nobody yet", [], false, undefined, { showsPeople: true, composer: false }],
  [
    "one person, still asking",
    [2],
    false,
    undefined,
    { checking: true, composer: false, showsPeople: false },
  ],
  ["one person with a conversation", [2], false, had, { embedded: 11, existing: null, composer: false }],
  ["the same while choosing more", [2], true, had, { embedded: null, existing: 11, composer: true }],
  ["one person whose conversation was left", [2], false, left, { left: 12, composer: false }],
  ["two people, still asking", [2, 3], false, undefined, { checking: true, composer: true }],
  ["two people with a conversation", [2, 3], false, had, { existing: 11, embedded: null, composer: true }],
  ["a check that failed", [2], false, null, { existing: null, left: null, composer: true }],
  ["oneself for the first time", [SELF], false, none, { firstNote: true, notes: null, composer: true }],
  ["oneself again", [SELF], false, had, { notes: 11, existing: null, embedded: null }],
])("%s", (_, picked, choosing, known, expected) => {
  const facts = {
    picked,
    selfId: SELF,
    choosing,
    writing: false,
    known: known as typeof had | null | undefined,
  };
  expect(situationOf(facts)).toMatchObject(expected);
});

// While writing is true nothing opens by itself, so 11 lands in existing for another person and
// for oneself alike, and the composer stays.
test.each([2, SELF])("what is written for %i stays in sight, although there is a conversation", (id) => {
  const facts = { picked: [id], selfId: SELF, choosing: false, writing: true, known: had };
  expect(situationOf(facts)).toMatchObject({ existing: 11, embedded: null, notes: null, composer: true });
});

test("recent people are those of conversations between two, each once", () => {
  const person = (id: number) => ({
    id,
    name: `Nr. ${id}`,
    avatar: { small: "", medium: "", large: "" },
    isBot: false,
  });
  const conversation = (others: number[], fields: Partial<Conversation> = {}) =>
    ({
      isGroup: others.length > 1,
      isSelfConversation: others.length === 0,
      participants: [
        { user: person(SELF), isSelf: true },
        ...others.map((id) => ({ user: person(id), isSelf: false })),
      ],
      ...fields,
    }) as Conversation;
  const inbox = [
    conversation([2]),
    conversation([3, 4]),
    conversation([5], { isRequest: true }),
    conversation([]),
    conversation([2]),
    conversation([6]),
  ];
  // The conversation with 3 and 4 counts as a group and the one with 5 is a request, so both are
  // passed over; the second one with 2 adds nobody. The one without others gives oneself, or
  // nobody where self is null.
  expect(recentPeople(inbox, person(SELF)).map(({ id }) => id)).toEqual([2, SELF, 6]);
  expect(recentPeople(inbox, null).map(({ id }) => id)).toEqual([2, 6]);
});
