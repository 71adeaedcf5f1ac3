/*
 * Checks which query keys are saved for the next start, and how far a record is cut before that.
 */
import { commentsKey, feedKey, groupKey, kept, postKey, profileKey } from "./keys";
import { trimForDisk } from "./trimForDisk";

// Length can decide: a group's posts have a key of three parts and are kept, while a sort adds a
// fourth and rules them out.
test.each([
  [feedKey("newest"), true],
  [feedKey("popular"), false],
  [groupKey("havefolk"), true],
  [groupKey("havefolk", "posts"), true],
  [groupKey("havefolk", "posts", "popular"), false],
  [groupKey("havefolk", "members", ""), true],
  [groupKey("havefolk", "move-targets", 4), false],
  [postKey(4), true],
  [commentsKey(4), true],
  [["post", "reactors", 4], false],
  [["feed-prompts", "profile", 7], true],
  [["dm", "conversations"], true],
  [["dm", "conversations", "filter", true, ""], false],
  [profileKey(7), true],
  [["user", 7, "groups"], false],
])("%j is kept for the next start: %p", (key, expected) => {
  expect(kept(key)).toBe(expected);
});

test("records are cut to what the next start shows, and the cached ones stay whole", () => {
  // The ids are -1 to -3, then 3 to 54. The negative ones don't count towards the forty that are
  // saved, which are 3 to 42.
  const thread = Array.from({ length: 55 }, (_, i) => ({ id: i < 3 ? -i - 1 : i }));
  expect(trimForDisk(["post", "comments", 4], thread)).toEqual(thread.slice(3, 43));
  const rows = Array.from({ length: 30 }, (_, id) => ({ id }));
  const inbox = {
    pages: [
      { rows, next: "c" },
      { rows, next: null },
    ],
    pageParams: [null, "c"],
  };
  // The cursor "c" leads behind all 30 rows. With only 20 saved it would skip ten, so next becomes
  // null.
  expect(trimForDisk(["dm", "conversations"], inbox)).toEqual({
    pages: [{ rows: rows.slice(0, 20), next: null }],
    pageParams: [null],
  });
  const pages = { pages: [[1], [2]], pageParams: [null, "c"] };
  expect(trimForDisk(["feed"], pages)).toEqual({ pages: [[1]], pageParams: [null] });
  expect(pages.pages).toHaveLength(2);
});
