/*
 * Checks how unsent first messages are kept, matched to their people and moved into the
 * conversation those people turn out to have. The tests work on the real stores, so they share
 * state through the cache, which is wiped before each one. Most write through `firstMessageTo`,
 * then read back the conversation's field with `fieldOf` and what still waits with `left`.
 * Conversation 12 stands for the one that 7 and 8 share.
 */
import { newDraft } from "@/compose/attachments/draftAttachment";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything, forgetRecords } from "@/session/cache/wipe";
import { isPerson } from "../isPerson";
import { messageIn } from "../messageIn";
import { testMessage } from "../testing/testMessages";
import {
  firstMessages,
  firstMessageTo,
  isAmong,
  moveFirstMessage,
  peopleIn,
  piecesFor,
} from "./firstMessageTo";

jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));

const avatar = { small: "s", medium: "m", large: "l" };
const person = (id: number) => ({ id, name: `P${id}`, avatar, isBot: false });
const people = [person(7), person(8)];

// The owner is set after the wipe, so each test begins as user 1 with nothing stored.
beforeEach(() => {
  forgetEverything();
  setOwner(1);
});

const fieldOf = (writing: ReturnType<typeof messageIn | typeof firstMessageTo>) =>
  writing.state.get().field.content.text;
/**
 * Asks for 8 and 7 although the drafts are for 7 and 8: the order of the people mustn't matter.
 */
const left = () => firstMessages().flatMap(({ state }) => piecesFor(state.get(), [8, 7]));

test("what was begun goes on in the conversation of its people, also after the app was closed", () => {
  firstMessageTo({ toUserId: 8 }).change({ text: "Hej", people });
  firstMessageTo({ group: "have" }).change({ text: "Kun til Bo", people: [person(7)] });
  // Plays the closing of the app: the records in memory go, the same user comes back, and the
  // drafts must still be found.
  forgetRecords();
  setOwner(1);
  const picture = {
    ...newDraft(
      { uri: "a", name: "a", type: "image/png" },
      { isImage: true, isVideo: false, duration: null },
    ),
    uploadId: 5,
  };
  firstMessageTo({ toUserId: 8 }).files.replace([picture]);
  moveFirstMessage([8, 7], messageIn(12));
  expect(fieldOf(messageIn(12))).toBe("Hej");
  expect(messageIn(12).files.state.get().drafts).toEqual([picture]);
  expect(left()).toEqual([]);
  // Nobody is chosen on the screen that opens there next.
  expect(firstMessageTo({ toUserId: 8 }).state.get().field.content.people).toEqual([]);
  // This draft is for 7 alone, so a move for 7 and 8 must leave it where it is.
  expect(fieldOf(firstMessageTo({ group: "have" }))).toBe("Kun til Bo");
});

test("it stays what it is while something else stands there, and when it may have arrived", async () => {
  const writing = firstMessageTo({});

  writing.change({ text: "Hej", people });
  messageIn(12).change({ text: "Se her" });
  // The conversation's field has a text of its own, so nothing moves and the first message keeps
  // waiting.
  moveFirstMessage([7, 8], messageIn(12));
  expect([fieldOf(messageIn(12)), left().length]).toEqual(["Se her", 1]);

  // Noting the attempt in `memory` before throwing plays a lost answer: the message may have
  // arrived. `send` itself doesn't reject, or the await would fail the test.
  await writing.send(async ({ memory }) => {
    memory.set({ content: "", key: "k", at: Date.now() });
    throw new Error("lost");
  });
  writing.putAside();
  writing.change({ text: "Er I der?", people });
  // A link that the client has put in is nobody's text.
  messageIn(12).prefill({ text: "https://kavro.example/opslag/1" });
  // The new text moves and takes the link's place. "Hej" may already have reached its people, so
  // it stays behind rather than being sent twice.
  moveFirstMessage([7, 8], messageIn(12));
  expect([fieldOf(messageIn(12)), left().map(({ content }) => content.text)]).toEqual(["Er I der?", ["Hej"]]);
});

test("what is being typed goes on in the conversation, and what was refused waits beside it", async () => {
  const writing = firstMessageTo({});
  writing.change({ text: "Hej", people });
  // Replaced by the promise's own reject once `send` calls its callback.
  let refuse = () => {};
  const sending = writing.send(() => new Promise((_, reject) => (refuse = reject)));
  writing.change({ text: "Er I hjemme", people });
  // Lets `send` get as far as that callback. Without the pause `refuse` could still be the empty
  // function, and `sending` would never settle.
  await new Promise(setImmediate);
  refuse();
  await sending;
  moveFirstMessage([7, 8], messageIn(12));
  expect([fieldOf(messageIn(12)), left().map(({ content }) => content.text)]).toEqual([
    "Er I hjemme",
    ["Hej"],
  ]);
});

test("one that is on its way isn't taken for the same words of an earlier day", async () => {
  const writing = firstMessageTo({});
  writing.change({ text: "Tak! ", people });
  // Not awaited, as the callback's promise never settles: the message stays on its way for the
  // whole test.
  void writing.send(({ memory }) => {
    memory.set({ content: "", key: "k", at: 0, since: Date.parse("2026-05-01T12:00:00Z") });
    return new Promise(() => {});
  });
  await new Promise(setImmediate);
  // The draft ends in a space and this text doesn't, yet they must count as the same words.
  const own = { isMine: true, bodyMarkdown: "Tak!" };
  const [earlier, read] = [
    testMessage(1, { ...own, createdAt: "2026-04-30T12:00:00Z" }),
    testMessage(2, { ...own, createdAt: "2026-05-01T12:00:01Z" }),
  ];
  const shown = (messages: (typeof earlier)[]) => left().map((piece) => isAmong(piece, messages));
  // Sending began on 1 May at 12:00:00. The equal text from the day before is no match; the one
  // from a second later is. Each inner list has one entry, for the single waiting piece.
  expect([shown([earlier]), shown([earlier, read])]).toEqual([[false], [true]]);
});

test.each([
  ["with others", {}, [7, 8]],
  ["with oneself", { isSelfConversation: true, participants: [{ user: person(1), isSelf: true }] }, [1]],
  ["that everybody else has left", { participants: [{ user: person(1), isSelf: true }] }, []],
  ["of a group", { group: { id: 3, name: "Have", slug: "have" } }, []],
  ["of which not all are known", { participantCount: 40 }, []],
])("whom one writes to in a conversation %s", (_, fields, expected) => {
  const participants = [person(1), ...people].map((user) => ({ user, isSelf: user.id === 1 }));
  const all = { group: null, isSelfConversation: false, participants, ...fields };
  // The count stands before the spread, so a case can override it: 40 with three listed
  // participants means that some are unknown, and the answer is empty.
  expect(peopleIn({ participantCount: all.participants.length, ...all })).toEqual(expected);
});

// A missing name is accepted, a missing avatar isn't.
test("a draft keeps people of whom the server hasn't said everything", () => {
  expect(
    [
      { id: 7, name: "Jonas", avatar },
      { id: 7, avatar },
      { id: 7, name: "Jonas" },
    ].map(isPerson),
  ).toEqual([true, true, false]);
});

test("nobody stays chosen for the next one when a message goes out from its conversation, or was found there", async () => {
  const writing = firstMessageTo({});
  const chosen = () => writing.state.get().field.content.people;
  writing.change({ text: "Hej", people });
  await writing.send(async () => {});
  expect(chosen()).toEqual([]);

  writing.change({ text: "Hej igen", people });
  await writing.send(async ({ memory }) => {
    memory.set({ content: "", key: "k", at: Date.now() });
    throw new Error("lost");
  });
  // The callback's true says that the lost message was found in the conversation, which must clear
  // the selection just as a successful send does.
  await writing.settle(async () => true);
  expect(chosen()).toEqual([]);
});
