/*
 * Checks which comments of a thread are shown, which are folded into gaps, and how the rows are
 * labelled, keyed and joined by lines. Flat threads from `makeThread` go through `threadRows`, and
 * `drawn` turns the rows into a short text to compare. Cards and the post screen have separate
 * tables, because they open with different numbers of comments. The later tests feed rows or gaps
 * on to `withShown`, `threadLine` and `revealBatch`.
 */
import type { Comment } from "@/posts/records";
import { mention, paragraph } from "@/demo/richText";
import { comment, makeThread, person } from "./testing/makeThread";
import { revealBatch } from "./threadGaps";
import { threadLine } from "./threadLine";
import { threadRows, withShown, type CommentThreadRow, type ThreadRowOptions } from "./threadRows";

const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);
const NOBODY = new Set<number>();

/** Rows as a short text: a comment by its id, a reply with ">", a gap by its count, an unknown one as "?". */
function drawn(rows: readonly CommentThreadRow[]): string {
  return rows
    .map((row) => {
      if (row.kind === "comment") return `${row.reply ? ">" : ""}${row.comment.id}`;
      return `${row.level === "reply" ? ">" : ""}[${row.count ?? "?"}]`;
    })
    .join(" ");
}

const withReplyCount = (id: number, replyCount: number): Comment[] => [comment(id, { replyCount })];

// With 5 of 20 loaded, a card shows 3, so the gap stands for 2 hidden and 15 that aren't loaded:
// 17. With 9 of 12 loaded and two gaps, the 3 missing ones could be in either, hence "?". A gap of
// two that aren't loaded can't be opened in place, so it stays, without its number. Unread reply
// 38 brings 35 to 37 along as context; 39 alone is too small a gap and is shown.
test.each<[string, Comment[], ThreadRowOptions, string]>([
  ["shows a gap of two instead of folding it", makeThread(upTo(5)), { totalTopLevel: 5 }, "1 2 3 4 5"],
  ["folds three", makeThread(upTo(6)), { totalTopLevel: 6 }, "1 2 3 [3]"],
  ["counts what isn't loaded", makeThread(upTo(5)), { totalTopLevel: 20 }, "1 2 3 [17]"],
  ["has a gap for what isn't loaded alone", makeThread(upTo(3)), { totalTopLevel: 10 }, "1 2 3 [7]"],
  [
    "begins with what is unread",
    makeThread(upTo(6)),
    { totalTopLevel: 6, unread: new Set([4]) },
    "[3] 4 5 6",
  ],
  [
    "can't tell in which of two gaps the rest is",
    makeThread(upTo(9)),
    { totalTopLevel: 12, unread: new Set([5]) },
    "[?] 5 [?]",
  ],
  ["hides a gap of two that aren't loaded", withReplyCount(1, 2), { totalTopLevel: 1 }, "1 >[?]"],
  ["offers four replies that aren't loaded", withReplyCount(1, 4), { totalTopLevel: 1 }, "1 >[4]"],
  [
    "shows an unread reply with the three before it",
    makeThread([1, 2, [3, 31, 32, 33, 34, 35, 36, 37, 38, 39]]),
    { totalTopLevel: 3, unread: new Set([38]) },
    "1 2 3 >[4] >35 >36 >37 >38 >39",
  ],
])("a card %s", (_, comments, options, expected) => {
  expect(drawn(threadRows(comments, options, NOBODY))).toBe(expected);
});

// Of 13 branches, 10 are shown and 3 folded; of 12, the 2 left over are too few to fold. A linked
// branch takes one of the ten places: with 15 as the target, only 1 to 9 come in front. No
// `totalTopLevel` is given here, so replies that are merely counted leave no gap.
test.each<[string, Comment[], ThreadRowOptions, string]>([
  ["shows twelve comments", makeThread(upTo(12)), {}, upTo(12).join(" ")],
  ["shows ten of thirteen", makeThread(upTo(13)), {}, "1 2 3 4 5 6 7 8 9 10 [3]"],
  [
    "makes room for the comment that a link leads to",
    makeThread(upTo(20)),
    { targets: new Set([15]) },
    "1 2 3 4 5 6 7 8 9 [5] 15 [5]",
  ],
  ["offers no replies that it can't load", withReplyCount(1, 4), {}, "1"],
  [
    "shows what the user has opened",
    makeThread([[1, 2, 3, 4, 5, 6, 7, 8]]),
    { revealed: new Set([2, 3, 4]) },
    "1 >2 >3 >4 >[4]",
  ],
])("the post screen %s", (_, comments, options, expected) => {
  expect(drawn(threadRows(comments, { ...options, screen: true }, NOBODY))).toBe(expected);
});

test("what the post screen shows stays when new comments and replies come", () => {
  const draw = (thread: Comment[], unread: number[], revealed: ReadonlySet<number> = NOBODY) =>
    threadRows(thread, { unread: new Set(unread), revealed, screen: true }, NOBODY);
  const shown = withShown(NOBODY, draw(makeThread(upTo(15)), []));
  // Branches 10, 16 and 17 hold something unread and leave room for seven others, 1 to 7. Comments
  // 8 and 9 are beyond that room but are in `shown`. 11 to 15 were folded before and stay so.
  const later = makeThread([...upTo(9), [10, 101], ...upTo(17).slice(10)]);
  expect(drawn(draw(later, [101, 16, 17], shown))).toBe("1 2 3 4 5 6 7 8 9 10 >101 [5] 16 17");
});

test("a user's own reply is never folded, and a part of a thread may begin with replies", () => {
  const thread = makeThread([...upTo(8), [9, 91]]);
  expect(drawn(threadRows(thread, { totalTopLevel: 9 }, new Set([91])))).toBe("1 2 3 [5] 9 >91");
  // Without comment 1, the list begins with 11 at depth 1. No branch is there to take it in, so it
  // starts one and is drawn as a top-level comment.
  const part = makeThread([
    [1, 11],
    [2, 21],
  ]).slice(1);
  expect(drawn(threadRows(part, {}, NOBODY))).toBe("11 2 >21");
});

test("a reply names the reply that it answers, unless it begins with its author's name", () => {
  const answer = (id: number, fields: Partial<Comment>) => comment(id, { depth: 2, parentId: 2, ...fields });
  // Unless a field says otherwise, person 2 is the author. Comment 4 begins by mentioning the
  // author of 2, so the name isn't repeated; 5 mentions person 3 instead, so it still names 2.
  // Comment 2 answers the top-level comment, which is never named.
  const thread = [
    ...makeThread([[1, 2]]),
    answer(3, {}),
    answer(4, { bodyBlocks: [paragraph(mention(2), " ja!")] }),
    answer(5, { bodyBlocks: [paragraph(mention(3), " ja!")], author: person(3) }),
  ];
  // Unrevealed, the four replies would be one gap.
  const rows = threadRows(thread, { screen: true, revealed: new Set([2, 3, 4, 5]) }, NOBODY);
  expect(rows.map((row) => row.kind === "comment" && row.replyTo?.id)).toEqual([
    undefined,
    undefined,
    2,
    undefined,
    2,
  ]);
});

test("a gap stays the same row while its comments are loaded", () => {
  const keys = (comments: Comment[], options: ThreadRowOptions) =>
    threadRows(comments, options, NOBODY).flatMap((row) => (row.kind === "gap" ? [row.key] : []));
  const tree = makeThread([[1, 11, 12, 13, 14], 2, 3, 4, 5, 6, 7]);
  // Only 1, 2 and 3 are left, but 1 still counts four replies. Both lists give the keys
  // `gap-r1-start-end` and `gap-c-3-end`, although the preview's gaps have no hidden ids.
  const preview = tree.filter(({ id }) => id <= 3);
  expect(keys(preview, { totalTopLevel: 7 })).toEqual(keys(tree, {}));
});

// A press opens three at each open end, unless fewer than three would then be left. That makes 9
// the smallest middle gap to open in part, and 6 the smallest at an end.
test.each([
  ["a middle gap of 8 opens whole", 1, 99, 8, upTo(8)],
  ["a middle gap of 9 opens at both ends", 1, 99, 9, [1, 2, 3, 7, 8, 9]],
  ["an end gap of 5 opens whole", 1, null, 5, upTo(5)],
  ["an end gap of 6 opens at its start", 1, null, 6, [1, 2, 3]],
  ["a start gap of 6 opens at its end", null, 99, 6, [4, 5, 6]],
  ["a gap alone opens at its start", null, null, 6, [1, 2, 3]],
])("%s", (_, beforeId, afterId, hidden, revealed) => {
  expect(revealBatch({ beforeId, afterId, hiddenIds: upTo(hidden) })).toEqual(revealed);
});

test("lines join a comment with its replies and the gaps among them", () => {
  const rows = threadRows(makeThread([[1, 11, 12, 13, 14], 2]), { revealed: new Set([11]) }, NOBODY);
  expect(drawn(rows)).toBe("1 >11 >[3] 2");
  expect(rows.map((_, index) => threadLine(rows, index))).toEqual(["parent", "branch", "last", "none"]);
});

test("a thread of 2,000 comments is laid out at once", () => {
  const thread = makeThread(
    upTo(400).map((top): [number, ...number[]] => {
      const first = top * 10;
      return [first, first + 1, first + 2, first + 3, first + 4];
    }),
  );
  // A reply in the last branch and, below, one in the middle, so that looking for guaranteed
  // replies is part of what is timed.
  const own = new Set([4003]);
  const lay = () => threadRows(thread, { screen: true, targets: new Set([2004]) }, own);
  // A first run warms the code up. The quickest of five then counts, so that a single pause of the
  // machine doesn't fail the test.
  lay();
  const times = upTo(5).map(() => {
    const begun = performance.now();
    lay();
    return performance.now() - begun;
  });
  expect(Math.min(...times)).toBeLessThan(10);
});
