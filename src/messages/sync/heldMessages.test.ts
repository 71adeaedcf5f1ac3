/*
 * Pins the edges of the window that a poll reads again, and the order and precedence of a merge.
 */
import { merge, pollAnchor } from "./heldMessages";

// 61 ids run from 101 to 161, so the 61st from the end is 101 itself.
test.each([
  [0, 0],
  [25, 100],
  [60, 100],
  [61, 101],
  [200, 240],
])("with %i messages held, from id 101 on, a poll reads what comes after id %i", (count, anchor) => {
  expect(pollAnchor(Array.from({ length: count }, (_, i) => ({ id: 101 + i })))).toBe(anchor);
});

test("what arrives replaces what is held, in the order of the ids", () => {
  const held = [{ id: 1 }, { id: 3, text: "før" }];
  expect(merge(held, [{ id: 3, text: "nu" }, { id: 2 }])).toEqual([
    { id: 1 },
    { id: 2 },
    { id: 3, text: "nu" },
  ]);
});
