/*
 * Checks how a user's list is merged with the newest one, each letter standing for an item.
 */
import { onNewest } from "./onNewest";

// In the second row, a and c go because one side took them out, while x and y are in no known
// state and stay, the user's items first.
test.each([
  ["nobody else has changed it", "cab", "abc", ["abc"], "cab"],
  ["others have added one and taken one out", "abx", "bcy", ["abc"], "bxy"],
  ["the user has taken out what others have left", "a", "abc", ["abc"], "a"],
  ["what was sent without an answer has arrived, and is given up", "ab", "abx", ["ab", "abx"], "ab"],
  ["it hasn't arrived, and is still wanted", "abx", "ab", ["ab", "abx"], "abx"],
  ["what it took out is wanted again", "ab", "a", ["ab", "a"], "ab"],
])("a list of which %s", (_, wanted, newest, known, expected) => {
  expect(
    onNewest(
      [...wanted],
      [...newest],
      known.map((list) => [...list]),
    ).join(""),
  ).toBe(expected);
});
