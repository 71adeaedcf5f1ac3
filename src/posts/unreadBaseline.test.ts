/*
 * Checks from which instant comments count as new, which of them do, and how far a post counts as
 * seen. Times are passed in, so no clock has to be faked.
 */
import { comment, person, SELF } from "./thread/testing/makeThread";
import { baselineFor, carryBaseline, isUnreadComment, newestStamp } from "./unreadBaseline";

/**
 * Takes a single digit: 10 would give "12:010", which is no valid time.
 */
const at = (minute: number) => `2026-01-01T12:0${minute}:00.000Z`;

test.each([
  ["newer", { createdAt: at(3) }, true],
  ["as old", { createdAt: at(2) }, false],
  ["the user's own", { createdAt: at(3), author: person(SELF) }, false],
  ["anonymous", { createdAt: at(3), author: null }, true],
  ["deleted", { createdAt: at(3), state: "removed" as const }, false],
])("a comment that is %s", (_, fields, unread) => {
  const entry = comment(1, fields);
  expect(isUnreadComment(entry, SELF, at(2))).toBe(unread);
  expect(isUnreadComment(entry, SELF, Date.parse(at(2)))).toBe(unread);
});

// The card's instant is handed over at 1000 ms and holds for less than 60,000 ms: 59,000 later it
// still counts, at exactly 60,000 it doesn't.
test.each([
  ["what the card showed, when that is older", 5, at(4), 59_000, at(2)],
  ["the server's, when the card's is old", 6, at(4), 60_000, at(4)],
  ["the server's, when that is older", 7, at(1), 0, at(1)],
  ["nothing on a first visit", 8, null, 0, null],
])("new is counted from %s", (_, postId, lastSeen, later, baseline) => {
  carryBaseline(postId, at(2), 1000);
  expect(baselineFor(postId, lastSeen, 1000 + later)).toBe(baseline);
});

test("a post is seen up to its newest comment, by when that became visible", () => {
  // The first comment was created at minute 1 but published at 5, so it outdoes the second, which
  // has only its creation at 4.
  const comments = [
    comment(1, { createdAt: at(1), publishedAt: at(5) }),
    comment(2, { createdAt: at(4), publishedAt: null }),
  ];
  expect(newestStamp({ createdAt: at(0), comments })).toBe(at(5));
  expect(newestStamp({ createdAt: at(0) })).toBe(at(0));
});
