/*
 * Tests how a question is found again by its mark in a list that has changed meanwhile, and what
 * moving, deleting and writing do with it. A string stands for a list, one letter a question, and
 * is spread into an array before each call.
 */
import {
  marksOf,
  movedPast,
  placeOf,
  QuestionGone,
  withoutQuestion,
  withQuestion,
  type QuestionMark,
} from "./questionList";

const mark = (list: string, index: number): QuestionMark => {
  const found = marksOf([...list])[index];
  if (!found) throw new Error("There is no such question");
  return found;
};

const changed = (list: string, at: QuestionMark, text: string) =>
  withQuestion([...list], [at], text, false).questions;

// Index 2 of "abab" is the "a" with one equal before it. In "xabab" that is the one at 3, in "baa"
// the last.
test("a question is found again where it stands now, also among equal ones", () => {
  const second = mark("abab", 2);
  expect(placeOf([..."xabab"], second)).toBe(3);
  expect(withoutQuestion([..."baa"], second)).toEqual([..."ba"]);
  expect(changed("baa", second, "c")).toEqual([..."bac"]);
});

// "b" stood at index 1, where "acd" now has "c": a bare index would hit the wrong question.
test("once it is gone, no other question is moved, deleted or changed in its place", () => {
  const gone = mark("abc", 1);
  expect(movedPast([..."acd"], gone, mark("abc", 2), 1)).toEqual([..."acd"]);
  expect(withoutQuestion([..."acd"], gone)).toEqual([..."acd"]);
  expect(() => changed("acd", gone, "x")).toThrow(QuestionGone);
});

test.each([
  ["up", "abcd", -1, "acbd"],
  ["down", "abcd", 1, "abdc"],
  ["up, as somebody else has done it already", "acbd", -1, "acbd"],
  ["up, past a new one as well", "abxcd", -1, "acbxd"],
  ["up, past one that is gone", "acd", -1, "acd"],
] as const)("the third of abcd moves %s", (_, now, offset, expected) => {
  // Offset -1 gives "b" as the one passed, 1 gives "d".
  const passed = mark("abcd", 2 + offset);
  expect(movedPast([...now], mark("abcd", 2), passed, offset).join("")).toBe(expected);
});

test.each([
  ["a new one", "ab", [], true, ["abx", "aby"]],
  ["one that stands", "ab", [mark("ab", 1)], false, ["ax", "ay"]],
  ["a new one equal to another", "ax", [], true, ["axx", "axy"]],
])(
  "%s stands there once, whether or not its first text arrived",
  (_, list, marks, isNew, [sent = "", then = ""]) => {
    const first = withQuestion([...list], marks, "x", isNew);
    expect(first.questions.join("")).toBe(sent);
    // The second save knows both marks. From "ax", the new "x" is marked x#1, so the "x" that
    // stood there isn't overwritten.
    const known = [...marks, first.mark];
    for (const arrived of [list, sent]) {
      expect(withQuestion([...arrived], known, "x", isNew).questions.join("")).toBe(sent);
      expect(withQuestion([...arrived], known, "y", isNew).questions.join("")).toBe(then);
    }
  },
);
