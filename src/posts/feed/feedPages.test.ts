/*
 * Checks the pure functions that decide which rows show, which are fresh and which posts count as
 * new, with small numbers for the times.
 */
import { feedEntry as entry } from "./testing/feedEntry";
import { freezeInstant, newPostCount, shownFeed, type FeedPage } from "./feedPages";

const HOUR = 3_600_000;
/**
 * Read at five hours, later than the posts used with it, so a freeze shows which of the two it
 * came from.
 */
const page = (ids: number[], fetchedAt = 0): FeedPage => ({
  entries: ids.map((id) => entry(id)),
  nextCursor: null,
  fetchedAt,
  readAt: 5 * HOUR,
});

test("only posts count as new that aren't shown and were written after the newest one that is", () => {
  // "i går" can't be parsed as a date and gives NaN, which is never greater, so three hours stays
  // the latest.
  const shown = [entry(1), entry(3), entry(2, {}, "i går")];
  const freeze = freezeInstant(shown);
  expect(freeze).toBe(3 * HOUR);
  expect(freezeInstant([])).toBe(0);

  const pending = [entry(9), entry(4), entry(3), entry(2.5), entry(5, { createdAt: "" })];
  // Post 4 counts; 9 and 3 are already shown, and 2.5 lies before the freeze.
  expect(newPostCount(pending, new Set([1, 2, 3, 9]), freeze)).toBe(1);
});

test("a post on two pages shows once, and is fresh when its page is", () => {
  const list = { pages: [page([3, 2], 10), page([2, 1], 4)], pageParams: [null, "a"] };
  const { rows, freeze } = shownFeed(list, "newest", 10);
  // Post 2 takes its freshness from the first page, where 10 >= 10; post 1 has only 4.
  expect(rows.map(({ post, fresh }) => [post.id, fresh])).toEqual([
    [3, true],
    [2, true],
    [1, false],
  ]);
  expect(freeze).toBe(3 * HOUR);
  // Ordered by comments, the list may lack posts that are newer than any on its first page.
  expect(shownFeed(list, "recent_comments", 10).freeze).toBe(5 * HOUR);
  expect(shownFeed({ pages: [], pageParams: [] }, "popular", 10)).toEqual({ rows: [], freeze: 0 });
});
