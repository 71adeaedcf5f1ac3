/*
 * Checks where `placeInThread` puts comment 9 in a flat thread of five, and which parent and depth
 * it gets there.
 */
import { placeInThread } from "./placeInThread";
import { comment, makeThread } from "./testing/makeThread";

const POST = 100;
/**
 * In thread order: 1 at depth 0, 2 and 3 at depth 1, 4 at depth 2, 5 at depth 0. So a reply to 1
 * goes in front of 5, the next entry that is no deeper than 1.
 */
const thread = makeThread([[1, 2, [3, 4]], 5]);

test.each([
  ["a comment on the post", POST, [1, 2, 3, 4, 5, 9], { parentId: null, depth: 0 }],
  ["a reply, after everything under its parent", 1, [1, 2, 3, 4, 9, 5], { parentId: 1, depth: 1 }],
  ["a reply to a reply", 2, [1, 2, 9, 3, 4, 5], { parentId: 2, depth: 2 }],
  ["a reply to the last comment", 5, [1, 2, 3, 4, 5, 9], { parentId: 5, depth: 1 }],
  ["a reply whose parent is gone", 77, [1, 2, 3, 4, 5], undefined],
])("%s", (_, parentId, order, place) => {
  const placed = placeInThread(thread, comment(9), parentId, POST);
  expect(placed.map(({ id }) => id)).toEqual(order);
  // Undefined when the parent is gone, which the `&&` below passes on.
  const entry = placed.find(({ id }) => id === 9);
  expect(entry && { parentId: entry.parentId, depth: entry.depth }).toEqual(place);
});

test("a comment that is there already moves", () => {
  const moved = placeInThread(thread, comment(2, { parentId: 1, depth: 1 }), 5, POST);
  expect(moved.map(({ id }) => id)).toEqual([1, 3, 4, 5, 2]);
});
