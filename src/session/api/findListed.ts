import type { ApiEnvelope } from "./records";

const MOST_PAGES = 20;

/**
 * Looks through a list, page by page, until `find` gives something. `isPast` tells by a page's last row that nothing
 * further down can be it.
 */
export async function findListed<Row, Found>(
  ask: (cursor: string | null) => Promise<ApiEnvelope<Row[] | null>>,
  find: (rows: Row[]) => Found | null | Promise<Found | null>,
  isPast: (last: Row) => boolean = () => false,
): Promise<Found | null> {
  let cursor: string | null = null;
  for (let pages = 0; pages < MOST_PAGES; pages++) {
    const { data, page }: ApiEnvelope<Row[] | null> = await ask(cursor);
    const found = await find(data ?? []);
    if (found !== null) return found;
    const last = data?.at(-1);
    cursor = page?.nextCursor ?? null;
    if (cursor === null || last === undefined || isPast(last)) return null;
  }
  return null;
}
