/*
 * Follows one list through polls of its head and reads of older pages, with a plain variable in
 * place of the cache. `pollHead` only returns the rows, which `poll` then stores, whereas
 * `readNext` writes through the store itself. The state and cursor live in the module under the
 * list's name, so each test begins with a wipe. The later tests call `withHead` directly.
 */
import { pagingOf, pollHead, readNext, withHead, type PagedRow } from "./polledPaging";
import { forgetEverything } from "./wipe";

/** Conversations by id, the higher the newer. */
const rows = (...ids: number[]): PagedRow[] =>
  ids.map((id) => ({ id, lastMessageAt: `2026-03-02T08:00:${String(id).padStart(2, "0")}Z` }));
const ids = (list: PagedRow[] | undefined) => list?.map(({ id }) => id);
/** All of the same instant. */
const alike = (...list: number[]) =>
  rows(...list).map(({ id }) => ({ id, lastMessageAt: "2026-03-02T08:00:00Z" }));
const answer = (data: PagedRow[], nextCursor: string | null = null, state = "s1") => ({
  data,
  meta: { state },
  page: { nextCursor, hasMore: nextCursor !== null },
});

const LIST = "inbox";
let stored: PagedRow[] | undefined;
const store = {
  read: () => stored,
  write: (next: PagedRow[]) => {
    stored = next;
  },
};
const poll = async (fetchHead: jest.Mock, signal = new AbortController().signal) => {
  stored = await pollHead(LIST, store, fetchHead, signal);
};

beforeEach(() => {
  forgetEverything();
  stored = undefined;
});

test("the list is polled from its head and read on from its end", async () => {
  const fetchHead = jest.fn().mockResolvedValue(answer(rows(9, 8), "p2"));
  await poll(fetchHead);
  // Without rows in the store no state is sent, so the server can't answer that nothing has
  // changed.
  expect(fetchHead).toHaveBeenLastCalledWith(undefined);

  // Row 8 comes a second time, as pages may overlap, and is dropped by its id.
  await readNext(LIST, store, async () => answer(rows(8, 7, 6), "p3"));
  expect(ids(stored)).toEqual([9, 8, 7, 6]);

  fetchHead.mockResolvedValue({ data: null, meta: { unchanged: true } });
  await poll(fetchHead);
  expect(fetchHead).toHaveBeenLastCalledWith("s1");
  expect(ids(stored)).toEqual([9, 8, 7, 6]);

  fetchHead.mockResolvedValue(answer(rows(10, 9), "p2", "s2"));
  await poll(fetchHead);
  expect(ids(stored)).toEqual([10, 9, 8, 7, 6]);
  // The head's own cursor, "p2", would lead back to rows that are loaded. As 9 meets the list, the
  // cursor of its end stays.
  expect(pagingOf(LIST)).toEqual({ state: "s2", next: "p3" });

  // This answer has no further cursor, so the next call returns before it asks for anything.
  await readNext(LIST, store, async () => answer(rows(5)));
  const fetchPage = jest.fn();
  await readNext(LIST, store, fetchPage);
  expect(ids(stored)).toEqual([10, 9, 8, 7, 6, 5]);
  expect(fetchPage).not.toHaveBeenCalled();
});

test("a page that was asked for before a poll changed the list is dropped and asked for once more", async () => {
  await poll(jest.fn().mockResolvedValue(answer(rows(9, 8), "old")));
  const fetchPage = jest.fn().mockImplementation(async (cursor: string) => {
    // The poll lands while the page is on its way. Its head meets nothing, so the list is now 20
    // and 19 with the cursor "new". It is no longer than before, which is why the page is asked
    // for again; row 7 would have left a gap.
    if (cursor === "old") await poll(jest.fn().mockResolvedValue(answer(rows(20, 19), "new")));
    return answer(rows(cursor === "old" ? 7 : 18));
  });
  await readNext(LIST, store, fetchPage);
  expect(fetchPage.mock.calls).toEqual([["old"], ["new"]]);
  expect(ids(stored)).toEqual([20, 19, 18]);
});

test("an answer that nobody waits for changes nothing, and a page that arrives while one polls isn't lost", async () => {
  await poll(jest.fn().mockResolvedValue(answer(rows(9, 8), "p2")));
  const ended = new AbortController();
  ended.abort();
  // The answer is dropped whole: had its state been remembered, the next poll could be told that
  // nothing changed since rows that were never stored.
  await poll(jest.fn().mockResolvedValue(answer(rows(20), null, "s9")), ended.signal);
  expect(pagingOf(LIST)).toEqual({ state: "s1", next: "p2" });

  const fetchHead = jest.fn().mockImplementation(async () => {
    // `pollHead` reads the store and the cursor again after the answer, so row 7 and "p3", which
    // came in between, are kept.
    await readNext(LIST, store, async () => answer(rows(7), "p3"));
    return answer(rows(9, 8), "p2");
  });
  await poll(fetchHead);
  expect(ids(stored)).toEqual([9, 8, 7]);
  expect(pagingOf(LIST).next).toBe("p3");
});

test.each([
  {
    what: "meets the loaded rows",
    head: rows(9, 8),
    next: "h",
    remembered: "r",
    all: [9, 8, 7],
    cursor: "r",
  },
  {
    what: "is far ahead of them",
    head: rows(30, 29),
    next: "h",
    remembered: "r",
    all: [30, 29],
    cursor: "h",
  },
  { what: "is the whole list", head: rows(9, 8), next: null, remembered: "r", all: [9, 8], cursor: null },
  { what: "is empty", head: [], next: null, remembered: "r", all: [], cursor: null },
  { what: "is the first since the start", head: rows(9, 8), next: "h", all: [9, 8], cursor: "h" },
])("a head that $what gives rows $all", ({ head, next, remembered, all, cursor }) => {
  // Without a remembered cursor nothing tells where the loaded rows go on. The head then stands
  // alone even though 8 meets them.
  const merged = withHead(rows(8, 7), head, next, remembered);
  expect([ids(merged.rows), merged.next]).toEqual([all, cursor]);
});

test("rows that a head of nothing but changed rows leaves out aren't lost", () => {
  // These are rows 9 and 8 with the later times of 21 and 20. Row 8 has moved and meets nothing,
  // so the head's cursor is taken, from which row 7 can be read again.
  const moved = rows(21, 20).map((row) => ({ ...row, id: row.id - 12 }));
  expect(withHead(rows(9, 8, 7), moved, "h", "r").next).toBe("h");
});

test("rows of the same instant follow the head by falling id", () => {
  // The head ends with 4, so at the same instant only smaller ids follow it. Row 5 would belong
  // above 4 and isn't in the head, so it goes.
  expect(ids(withHead(alike(5, 4, 3), alike(6, 4), "h", "r").rows)).toEqual([6, 4, 3]);
});
