import type { Page, Pages } from "./usePages";

/** How the rows of a list are known again that has the newest first. */
export interface HeadRule<Row> {
  /** The ids that a row stands for, its own first: a grouped row takes the places of several. */
  idsOf: (row: Row) => readonly number[];
  /** What the list is sorted by. A row of another value has moved. */
  sortedBy: (row: Row) => unknown;
}

/**
 * Puts a first page that was read again above the older pages, which stay as they are. What new rows have pushed out of
 * the first page begins the second. When the two don't meet, rows may be missing between them: then the list starts again
 * from its head.
 */
export function mergeHead<Row>(
  list: Pages<Row> | undefined,
  head: Page<Row>,
  rule: HeadRule<Row>,
): Pages<Row> {
  const alone = { pages: [head], pageParams: [null] };
  const [first, second, ...older] = list?.pages ?? [];
  if (!list || !first || !second || head.next === null) return alone;
  const meeting = meetingOf(list, head, rule);
  if (meeting < 0) return alone;

  let place = -1;
  const follows = () => {
    place += 1;
    return place > meeting;
  };
  const following = [{ ...second, rows: [...first.rows, ...second.rows] }, ...older];
  const stays = following.map((page) => ({ ...page, rows: page.rows.filter(follows) }));
  return eachOnce({ pages: [head, ...stays], pageParams: list.pageParams }, rule);
}

/** The place in the list of a first page's last row; -1 when they don't meet. */
function meetingOf<Row>(list: Pages<Row>, head: Page<Row>, { idsOf, sortedBy }: HeadRule<Row>): number {
  const last = head.rows.at(-1);
  // A row that has moved meets nothing: others may have come between it and where it was.
  const isLast = (row: Row) => last && idsOf(row)[0] === idsOf(last)[0] && sortedBy(row) === sortedBy(last);
  return list.pages.flatMap(({ rows }) => rows).findIndex(isLast);
}

/**
 * Whether a row has left the beginning of the list since. It may be gone, or have moved down: only the older pages can
 * tell.
 */
export function hasLeft<Row>(list: Pages<Row>, head: Page<Row>, rule: HeadRule<Row>): boolean {
  const there = new Set(head.rows.flatMap(rule.idsOf));
  return list.pages
    .flatMap(({ rows }) => rows)
    .slice(0, Math.max(0, meetingOf(list, head, rule)))
    .some((row) => !rule.idsOf(row).some((id) => there.has(id)));
}

/** A row that has moved between two answers is in both. The upper one stays. */
export function eachOnce<Row>({ pages, pageParams }: Pages<Row>, { idsOf }: HeadRule<Row>): Pages<Row> {
  const seen = new Set<number>();
  const isNew = (row: Row) => {
    const ids = idsOf(row);
    const known = ids.some((id) => seen.has(id));
    ids.forEach((id) => seen.add(id));
    return !known;
  };
  return { pages: pages.map((page) => ({ ...page, rows: page.rows.filter(isNew) })), pageParams };
}
