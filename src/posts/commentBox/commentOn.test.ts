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
  const content = () => writing.state.get().content;
  aimAt(writing, answered, SELF);
  expect(content()).toMatchObject({ text: expected, answers: 1 });
  expect(writing.isEmpty).toBe(before === "");
  // Nobody is mentioned who isn't answered after all.
  aimAt(writing, comment(2, { author: person(3) }), SELF);
  expect(content().text).toBe(before || "@Person 3 ");
  aimAt(writing, null, SELF);
  expect(content()).toMatchObject({ text: before, mentions: [], answers: null });
});
