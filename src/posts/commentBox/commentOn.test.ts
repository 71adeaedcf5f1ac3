/*
 * Checks how aimAt moves a writing from one answer to another: the greeting follows the comment,
 * while typed text stays.
 */
import { comment, person, SELF } from "@/posts/thread/testing/makeThread";
import { Writing } from "@/compose/writing/Writing";
import { aimAt, COMMENT } from "./commentOn";

test.each([
  ["somebody", comment(1), "", "@Person 2 "],
  ["somebody, in a text that has begun", comment(1), "Ja", "Ja"],
  ["an anonymous author", comment(1, { isAnonymous: true }), "", ""],
  ["oneself", comment(1, { author: person(SELF) }), "", ""],
])("an answer to %s", (_, answered, before, expected) => {
  const writing = new Writing(COMMENT, null, { text: before });
  const content = () => writing.state.get().field.content;
  aimAt(writing, answered, SELF);
  expect(content()).toMatchObject({ text: expected, answers: 1 });
  expect(writing.isEmpty).toBe(before === "");
  // Nobody is mentioned who isn't answered after all.
  aimAt(writing, comment(2, { author: person(3) }), SELF);
  expect(content().text).toBe(before || "@Person 3 ");
  aimAt(writing, null, SELF);
  expect(content()).toMatchObject({ text: before, mentions: [], answers: null });
});

test("what may stand in the thread by now doesn't become an answer to somebody", async () => {
  const writing = new Writing(COMMENT, null, { text: "Tak for i går" });
  // The send fails after it has set its memory, so the comment may have arrived all the same.
  await writing.send(async ({ memory }) => {
    memory.set({ content: "", key: "k", at: 0 });
    throw new Error("no answer");
  });
  aimAt(writing, comment(1), SELF);
  const { field, sent } = writing.state.get();
  // The old text was put aside among the sent ones with answers null, and the field began anew
  // with the greeting.
  expect([field, ...sent].map(({ content }) => [content.text, content.answers])).toEqual([
    ["@Person 2 ", 1],
    ["Tak for i går", null],
  ]);
});
