/*
 * Tries out joining a first page that is read again to the pages already loaded. A table and one
 * separate test use small lists written by hand, in which a row's first id tells where it stands.
 * The last test plays a seeded server whose rows come, join, are read and are deleted, while a
 * client list is polled and read on, and compares the two after each poll.
 */
import { eachOnce, mergeHead, type HeadRule } from "./mergeHead";
import type { Page, Pages } from "./usePages";

/** Several notifications in one row, the newest first; the row is as old as that one. */
interface Row {
  ids: number[];
  at: number;
  isRead: boolean;
}

/**
 * Comparing `at` besides the first id keeps a row that was joined by a newer one from counting as
 * the meeting point.
 */
const rule: HeadRule<Row> = { idsOf: ({ ids }) => ids, sortedBy: ({ at }) => at };
const PAGE = 4;

/** Rows of one notification each, as old as their ids. */
const rows = (...ids: number[]): Row[] => ids.map((id) => ({ ids: [id], at: id, isRead: false }));
const page = (next: string | null, ...ids: number[]): Page<Row> => ({ rows: rows(...ids), next });
const listOf = (...pages: Page<Row>[]): Pages<Row> => ({ pages, pageParams: pages.map(() => null) });
const idsOf = ({ pages }: Pages<Row>) => pages.map((one) => one.rows.map(({ ids }) => ids[0]));

const three = listOf(page("a", 9, 8, 7), page("b", 6, 5, 4), page("c", 3, 2, 1));

test.each<[string, Pages<Row> | undefined, Page<Row>, number[][]]>([
  [
    "joins the older pages, and loses nothing between them",
    three,
    page("n", 11, 10, 9),
    [
      [11, 10, 9],
      [8, 7, 6, 5, 4],
      [3, 2, 1],
    ],
  ],
  ["reaches into the second page after deletions", three, page("n", 9, 7, 5), [[9, 7, 5], [4], [3, 2, 1]]],
  ["stands alone when more is new than it holds", three, page("n", 14, 13, 12), [[14, 13, 12]]],
  ["stands alone when it is the whole list", three, page(null, 9, 8, 7), [[9, 8, 7]]],
  ["stands alone when it is empty", three, page(null), [[]]],
  ["takes the place of the only page", listOf(page("a", 9, 8, 7)), page("n", 10, 9, 8), [[10, 9, 8]]],
  ["begins a list", undefined, page("n", 3, 2), [[3, 2]]],
])("a first page that is read again %s", (_, list, head, expected) => {
  // In the first case the head's last row, 9, is at place 0 of the loaded list. The rows from
  // place 1 on stay, so 8 and 7, pushed out of the first page, begin the second.
  expect(idsOf(mergeHead(list, head, rule))).toEqual(expected);
});

test("a row that has moved isn't where the head meets the list, and stays only at its new place", () => {
  // Row 5 has been joined by 10 and is now as old as 10. As the head's last row it meets nothing
  // in the loaded list, so the head stands alone.
  const moved = { rows: [...rows(12, 11), { ids: [10, 5], at: 10, isRead: false }], next: "n" };
  expect(idsOf(mergeHead(three, moved, rule))).toEqual([[12, 11, 10]]);
  // With 9 as the last row the lists meet again at place 0. The old row 5 is then dropped from the
  // second page, because its id is already in the head's grouped row.
  const met = { rows: [...moved.rows, ...rows(9)], next: "n" };
  expect(idsOf(mergeHead(three, met, rule))).toEqual([
    [12, 11, 10, 9],
    [8, 7, 6, 4],
    [3, 2, 1],
  ]);
});

test("whatever others do meanwhile, a list that is polled and read on has every row, and each once", () => {
  for (let seed = 0; seed < 20; seed += 1) {
    const random = randomFrom(seed);
    const server = createServer(random);
    let list = mergeHead(undefined, server.pageAfter(null), rule);
    for (let step = 0; step < 120; step += 1) {
      for (let change = random(4); change > 0; change -= 1) server.change();
      const next = list.pages.at(-1)?.next;
      // The older page is read after the changes but before the new head, so the list is extended
      // while its upper part may be out of date.
      if (next && random(2) === 0) {
        const pages = [...list.pages, server.pageAfter(next)];
        list = eachOnce({ pages, pageParams: [...list.pageParams, next] }, rule);
      }
      const head = server.pageAfter(null);
      list = mergeHead(list, head, rule);

      expect(list.pages[0]).toEqual(head);
      const shown = list.pages.flatMap((one) => one.rows);
      const ids = shown.flatMap((row) => row.ids);
      expect(new Set(ids).size).toBe(ids.length);
      const places = new Set(shown.map(({ at }) => at));
      // The oldest row shown marks how far the list reaches. A server row at or above that place
      // that isn't shown is a gap; deleted rows that the list still shows are allowed.
      const end = Math.min(...places);
      expect(server.rows().filter(({ at }) => at >= end && !places.has(at))).toEqual([]);
    }
  }
});

/** Whole numbers below a limit, the same for the same seed. */
function randomFrom(seed: number): (limit: number) => number {
  // A state of 0 would stay 0 for good, so seed 0 begins with 1. Its first number is 48271, and
  // `random(4)` gives 3.
  let state = seed + 1;
  return (limit) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % limit;
  };
}

/** Notifications come, join others in a row, are read and are deleted. */
function createServer(random: (limit: number) => number) {
  let newest = 30;
  let all = rows(...Array.from({ length: newest }, (_, index) => newest - index));
  const changes = [
    () => {
      // The count only rises, so no two rows have the same `at`, and the test can take it for a
      // row's place.
      newest += 1;
      all = [...rows(newest), ...all];
    },
    (row: Row) => {
      newest += 1;
      all = [
        { ids: [newest, ...row.ids], at: newest, isRead: false },
        ...all.filter((other) => other !== row),
      ];
    },
    (row: Row) => {
      all = all.map((other) => (other === row ? { ...row, isRead: true } : other));
    },
    (row: Row) => {
      all = all.filter((other) => other !== row);
    },
  ];
  return {
    rows: () => all,
    change: () => {
      // When no rows are left, the remainder by 0 is `NaN`, no row is found and nothing changes.
      const row = all[random(all.length)];
      if (row) changes[random(changes.length)]?.(row);
    },
    /** The cursor names the last row's place, so that it holds whatever comes above it. */
    pageAfter: (cursor: string | null): Page<Row> => {
      const following = all.filter(({ at }) => cursor === null || at < Number(cursor));
      const own = following.slice(0, PAGE);
      // With exactly four rows left there is no cursor. At the start the first page is 30 to 27
      // with the cursor "27", and the next begins below it, with 26.
      return { rows: own, next: following.length > PAGE ? String(own.at(-1)?.at) : null };
    },
  };
}
