import { kept } from "./keys";
import { trimForDisk } from "./trimForDisk";

test.each([
  [["feed"], true],
  [["feed", "popular"], false],
  [["group", "havefolk"], true],
  [["group", "havefolk", "posts"], true],
  [["group", "havefolk", "posts", "popular"], false],
  [["group", "havefolk", "members", ""], true],
  [["group", "havefolk", "move-targets", 4], false],
  [["post", "detail", 4], true],
  [["post", "reactors", 4], false],
  [["feed-prompts", "profile", 7], true],
  [["dm", "conversations"], true],
  [["dm", "conversations", "filter", true, ""], false],
  [["user", 7], true],
  [["user", 7, "groups"], false],
])("%j is kept for the next start: %p", (key, expected) => {
  expect(kept(key)).toBe(expected);
});

test("records are cut to what the next start shows, and the cached ones stay whole", () => {
  const thread = Array.from({ length: 55 }, (_, i) => ({ id: i < 3 ? -i - 1 : i }));
  expect(trimForDisk(["post", "comments", 4], thread)).toEqual(thread.slice(3, 43));
  const inbox = Array.from({ length: 30 }, (_, id) => ({ id }));
  expect(trimForDisk(["dm", "conversations"], inbox)).toEqual(inbox.slice(0, 20));
  const pages = { pages: [[1], [2]], pageParams: [null, "c"] };
  expect(trimForDisk(["feed"], pages)).toEqual({ pages: [[1]], pageParams: [null] });
  expect(pages.pages).toHaveLength(2);
});
