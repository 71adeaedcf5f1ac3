import { moved } from "../moved";
import {
  marksOf,
  placeOf,
  QuestionGone,
  withChangedQuestion,
  withNewQuestion,
  withoutQuestion,
  type QuestionMark,
} from "./questionList";

const mark = (list: string, index: number): QuestionMark => {
  const found = marksOf([...list])[index];
  if (!found) throw new Error("There is no such question");
  return found;
};

test("a question is found again where it stands now, also among equal ones", () => {
  const second = mark("abab", 2);
  expect(placeOf([..."xabab"], second)).toBe(3);
  expect(withoutQuestion([..."baa"], second)).toEqual([..."ba"]);
  expect(moved([..."baa"], placeOf([..."baa"], second), -1)).toEqual([..."baa"]);
  expect(withChangedQuestion([..."baa"], second, "c")).toEqual([..."bac"]);
});

test("once it is gone, no other question is moved, deleted or changed in its place", () => {
  const gone = mark("abc", 1);
  expect(moved([..."acd"], placeOf([..."acd"], gone), 1)).toEqual([..."acd"]);
  expect(withoutQuestion([..."acd"], gone)).toEqual([..."acd"]);
  expect(() => withChangedQuestion([..."acd"], gone, "x")).toThrow(QuestionGone);
});

test("a text that is sent again after a lost answer stands there once", () => {
  expect(withNewQuestion([..."ab"], "a", [..."ab"])).toEqual([..."aba"]);
  expect(withNewQuestion([..."aba"], "a", [..."ab"])).toEqual([..."aba"]);
  expect(withChangedQuestion([..."ax"], mark("ab", 1), "x")).toEqual([..."ax"]);
});
