/*
 * Checks that movedStretch finds a stretch again after edits before, behind and inside it, with
 * brackets marking the stretch in the examples.
 */
import { movedStretch } from "./movedStretch";

it.each([
  ["a [kaffe] b", "nu a kaffe b", "nu a [kaffe] b"],
  ["a [kaffe] b", "a god kaffe b", "a god [kaffe] b"],
  ["a [kaffe] b", "a\u00A0kaffe og b", "a\u00A0[kaffe] og b"],
  ["og [og]", "og og og", "og og [og]"],
  ["a [kaffe] b", "a kaXffe b", "a kaXffe[] b"],
  ["a [kaffe] b", "a  b", "a [] b"],
  ["a [kaffe] b", "", "[]"],
  ["a []b", "a nu b", "a nu []b"],
])("finds the stretch of %j again in %j", (marked, after, found) => {
  // The opening bracket shifts the closing one by a place: "a [kaffe] b" gives 2 and 7.
  const [start, end] = [marked.indexOf("["), marked.indexOf("]") - 1];
  const before = marked.replace(/[[\]]/g, "");
  const stretch = { start, end, text: before.slice(start, end), within: before };
  const { start: from, end: to } = movedStretch(stretch, after);
  expect(`${after.slice(0, from)}[${after.slice(from, to)}]${after.slice(to)}`).toBe(found);
});
