/*
 * Runs `usePages` against a small server in memory: `mockAsk` pages through `stored`, and the
 * tests change that array or make answers slow or failing through the variables beside it. Time is
 * faked, so polls and slow answers wait until a test lets time go by with `pass`. What was asked
 * is read back as cursors, where undefined is the first page. The tests share one `queryClient`
 * and one key, so the cache is emptied after each.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { dropEverywhere, patchEverywhere } from "./everywhere";
import { queryClient } from "./queryClient";
import { usePages, type Pages } from "./usePages";

interface Row {
  id: number;
  at: number;
}

const KEY = ["inbox"];
/** How many rows a page has. */
let size: number;
const head = { idsOf: ({ id }: Row) => [id], sortedBy: ({ at }: Row) => at };

/** Newest first; the cursor names the last row before. */
let stored: Row[];
let fails: boolean;
let delay: number;
/**
 * Rows are picked before the delay, so a slow answer tells how things stood when it was asked for,
 * while `fails` is looked at once the delay is over. With nine rows and a size of 3 the first page
 * is 9, 8, 7 with the cursor "7", and the next takes what lies below 7.
 */
const mockAsk = jest.fn(async ({ cursor, ifChanged }: { cursor?: string; ifChanged?: string }) => {
  const following = stored.filter(({ at }) => !cursor || at < Number(cursor));
  const data = following.slice(0, size);
  const state = JSON.stringify(data);
  if (delay) await new Promise((resolve) => setTimeout(resolve, delay));
  if (fails) throw new Error("offline");
  const unchanged = ifChanged === state;
  const hasMore = following.length > size;
  const page = { hasMore, nextCursor: hasMore ? String(data.at(-1)?.at) : null };
  return { data: unchanged ? null : data, meta: { state, unchanged }, page };
});
const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);
const add = (id: number) => (stored = [{ id, at: id }, ...stored]);
const cursors = () => mockAsk.mock.calls.map(([{ cursor }]) => cursor);

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

let draws = 0;
async function open() {
  const { result, rerender } = renderHook(
    (polls: boolean) => {
      draws += 1;
      return usePages<Row>({ key: KEY, ask: mockAsk, polls, pollMs: 5000, head });
    },
    { wrapper, initialProps: true },
  );
  await pass(0);
  return {
    list: () => result.current,
    ids: () => result.current.rows?.map(({ id }) => id),
    show: async (polls: boolean) => {
      rerender(polls);
      await pass(0);
    },
  };
}

async function openTwoPages() {
  const screen = await open();
  act(() => screen.list().loadMore());
  await pass(0);
  mockAsk.mockClear();
  return screen;
}

beforeEach(() => {
  jest.useFakeTimers();
  stored = [9, 8, 7, 6, 5, 4, 3, 2, 1].map((id) => ({ id, at: id }));
  [fails, delay, size] = [false, 0, 3];
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test("polls ask for the first page alone, and the older ones stay below what is new", async () => {
  const { ids, list } = await openTwoPages();
  draws = 0;
  await pass(15_000);
  expect(cursors()).toEqual([undefined, undefined, undefined]);
  // Three polls have passed without a draw: an unchanged answer keeps the cached list, and the
  // hook reads no field that tells of a mere poll.
  expect(draws).toBe(0);
  fails = true;
  await pass(15_000);
  expect(list().error).toBeNull();

  fails = false;
  add(10);
  await pass(10_000);
  expect(ids()).toEqual([10, 9, 8, 7, 6, 5, 4]);
});

test("a row that leaves the first page is looked for further down", async () => {
  const { ids } = await openTwoPages();
  const [newest, ...others] = stored;
  // Row 9 moves between 5 and 4, so the first page becomes 8, 7, 6 and doesn't tell where it went.
  // One poll therefore reads on from "6" and gets 5, 9, 4; the next asks for the first page alone.
  if (newest) stored = [...others, { ...newest, at: 4.5 }].sort((a, b) => b.at - a.at);
  await pass(10_000);
  expect([ids(), cursors()]).toEqual([
    [8, 7, 6, 5, 9, 4],
    [undefined, "6", undefined],
  ]);
});

test("a list that comes back on screen asks at once, and only a reload reads every page", async () => {
  const { ids, list, show } = await openTwoPages();
  await show(false);
  add(10);
  await pass(60_000);
  expect(mockAsk).not.toHaveBeenCalled();
  await show(true);
  expect([ids(), cursors()]).toEqual([[10, 9, 8, 7, 6, 5, 4], [undefined]]);

  // Row 5 lies in the second page, where a request for the first can't notice that it is gone. The
  // reload reads 10, 9, 8 and then 7, 6, 4.
  stored = stored.filter(({ id }) => id !== 5);
  void list().reload();
  await pass(1);
  expect(ids()).toEqual([10, 9, 8, 7, 6, 4]);
});

test("what the list no longer holds as it came is asked for in full", async () => {
  const { ids } = await open();
  const without = (id: number) =>
    queryClient.setQueryData<Pages<Row>>(
      KEY,
      (list) =>
        list && {
          ...list,
          pages: list.pages.map((page) => ({ ...page, rows: page.rows.filter((row) => row.id !== id) })),
        },
    );
  // The server's first page is still the same, so a poll that named its state would hear that
  // nothing changed, and row 8 would stay away.
  act(() => void without(8));
  await pass(5100);
  expect(ids()).toEqual([9, 8, 7]);

  // The answer comes, and the list has been told not to take it.
  add(10);
  delay = 1000;
  await pass(5500);
  // The poll is under way, its answer still to come. If the next one named the state of this
  // dropped answer, the server would call the page unchanged and row 10 wouldn't show.
  await act(() => queryClient.cancelQueries({ queryKey: KEY }));
  await pass(1000);
  expect(ids()).toEqual([9, 8, 7]);
  await pass(6000);
  expect(ids()).toEqual([10, 9, 8]);
});

// Each case gives the row in sight, what happens on the server, and the rows that must be there
// afterwards. With row 5 in sight and 21 new rows above the old ones, nine pages are needed, 30
// down to 4. Where row 5 is gone, reading goes on to the page with its old neighbours 6 and 4.
test.each<[string, number, () => void, number[]]>([
  ["it was the last of the first page", 7, () => add(10), [10, 9, 8, 7, 6, 5]],
  [
    "much has come above it",
    5,
    () => upTo(30).forEach((id) => id > 9 && add(id)),
    upTo(30).slice(3).reverse(),
  ],
  [
    "others have moved up from below it",
    5,
    () => (stored = [12, 11, 10, 4, 9, 8, 7, 6, 5, 3].map((id, place) => ({ id, at: 20 - place }))),
    [12, 11, 10, 4, 9, 8, 7, 6, 5],
  ],
  [
    "it is gone, and much has come",
    5,
    () => {
      stored = stored.filter(({ id }) => id !== 5);
      upTo(15).forEach((id) => id > 9 && add(id));
    },
    [15, 14, 13, 12, 11, 10, 9, 8, 7, 6, 4, 3],
  ],
  [
    "it is gone, and nothing has come",
    5,
    () => (stored = stored.filter(({ id }) => id !== 5)),
    [9, 8, 7, 6, 4, 3],
  ],
  [
    "as many have come above it as the list had",
    6,
    () => upTo(15).forEach((id) => id > 9 && add(id)),
    upTo(15).slice(3).reverse(),
  ],
])("a list read anew reaches as far as what the user reads: %s", async (_, seen, change, expected) => {
  const sight = { ids: new Set([seen]), idOf: ({ id }: Row) => id };
  const { result } = renderHook(() => usePages<Row>({ key: KEY, ask: mockAsk, sight }), { wrapper });
  await pass(0);
  if (!result.current.rows?.some(({ id }) => id === seen)) act(() => result.current.loadMore());
  await pass(0);
  change();
  mockAsk.mockClear();
  void queryClient.invalidateQueries({ queryKey: KEY });
  await pass(10);
  expect(result.current.rows?.map(({ id }) => id)).toEqual(expected);
  // Pages are full here, so 12 rows mean 4 requests, and reading further than needed fails the
  // test.
  expect(mockAsk).toHaveBeenCalledTimes(expected.length / size);
});

test.each<[string, number[], (string | undefined)[]]>([
  ["opened again", [], [undefined]],
  // A phone's list follows what is in sight only when the number of its rows changes.
  ["returned to", [40], [undefined, "29"]],
])("a list of one long page that is %s asks for news, however much has come", async (_, seen, asked) => {
  size = 20;
  stored = upTo(40)
    .reverse()
    .map((id) => ({ id, at: id }));
  const sight = { ids: new Set(seen), idOf: ({ id }: Row) => id };
  const { result } = renderHook(() => usePages<Row>({ key: KEY, ask: mockAsk, polls: true, sight }), {
    wrapper,
  });
  await pass(0);
  upTo(48).forEach((id) => id > 40 && add(id));
  mockAsk.mockClear();
  void queryClient.invalidateQueries({ queryKey: KEY });
  await pass(10);
  expect(cursors()).toEqual(asked);
  // Without a `head`, polls go on only while no more than one page is loaded. That 49 arrives
  // shows that both lists are still that short, also the one that asked for a second page.
  add(49);
  await pass(10_000);
  expect(result.current.rows?.map(({ id }) => id)).toEqual(upTo(49).slice(29).reverse());
});

test("what is done to a row while its list is read anew stays", async () => {
  const sight = { ids: new Set<number>(), idOf: ({ id }: Row) => id };
  const { result } = renderHook(() => usePages<Row>({ key: KEY, ask: mockAsk, sight }), { wrapper });
  await pass(0);
  act(() => result.current.loadMore());
  await pass(0);
  delay = 1000;
  void queryClient.invalidateQueries({ queryKey: KEY });
  // The first answer, with rows 9 and 8 as they were, came after one second, and the list isn't
  // complete yet. What is done to them now must not be undone when it is.
  await pass(1500);
  const isRow =
    (id: number) =>
    (value: object): value is Row =>
      "id" in value && value.id === id;
  patchEverywhere(isRow(9), () => ({ at: 9.5 }));
  dropEverywhere(isRow(8));
  await pass(1000);
  expect(result.current.rows?.map(({ at }) => at)).toEqual([9.5, 7, 6, 5, 4]);
});

test("a next page that a reload has ended is asked for again", async () => {
  const { ids, list } = await open();
  delay = 1000;
  act(() => list().loadMore());
  await pass(500);
  // `loadMore` is called just once, so nothing else would ask again. `readNextPage` sees no more
  // pages than before, no error and still a next page, and starts over; if a reload is running by
  // then, it waits for that first.
  await act(() => queryClient.cancelQueries({ queryKey: KEY }));
  await pass(500);
  void queryClient.invalidateQueries({ queryKey: KEY });
  await pass(3000);
  expect(ids()).toEqual([9, 8, 7, 6, 5, 4]);
});
