import type { ApiEnvelope, PolledEnvelope } from "@/session/api/records";
import type { Instant } from "@/session/records";
import { onWipe } from "./wipe";

/** A row of a list that is polled for changes at its head and read backwards page by page. */
export interface PagedRow {
  id: number;
  /** All rows have it in the same form, so that the texts sort as the instants do. */
  lastMessageAt: Instant;
}

/** Reads and writes the list's rows in the cache. */
export interface RowStore<Row> {
  read(): Row[] | undefined;
  write(rows: Row[]): void;
}

interface Paging {
  /** Names the state of the newest head answer. */
  state?: string;
  /** The cursor of the next older page; null when there is none. */
  next?: string | null;
}

/** By list: the JSON text of its cache key. */
const remembered = new Map<string, Paging>();

onWipe(forgetInboxPaging);

export function forgetInboxPaging(): void {
  remembered.clear();
}

/** The next poll of every list gets a full answer. */
export function forgetInboxStates(): void {
  for (const [list, { next }] of remembered) remembered.set(list, { next });
}

export function pagingOf(list: string): Paging {
  return remembered.get(list) ?? {};
}

function nextCursor({ page }: PolledEnvelope<unknown>): string | null {
  return page?.hasMore ? (page.nextCursor ?? null) : null;
}

/** Asks for the head of the list and gives the rows that the list has from now on. */
export async function pollHead<Row extends PagedRow>(
  list: string,
  store: RowStore<Row>,
  fetchHead: (ifChanged: string | undefined) => Promise<PolledEnvelope<Row[]>>,
  signal: AbortSignal,
): Promise<Row[]> {
  const answer = await fetchHead(store.read()?.length ? pagingOf(list).state : undefined);
  // Rows and cursor may have changed while the server answered.
  const rows = store.read() ?? [];
  if (signal.aborted) return rows;
  if (answer.meta.unchanged) {
    if (rows.length === 0) remembered.delete(list);
    return rows;
  }
  const merged = withHead(rows, answer.data ?? [], nextCursor(answer), pagingOf(list).next);
  remembered.set(list, { state: answer.meta.state, next: merged.next });
  return merged.rows;
}

/** Adds the next older page to the list. */
export async function readNext<Row extends PagedRow>(
  list: string,
  store: RowStore<Row>,
  fetchPage: (cursor: string) => Promise<ApiEnvelope<Row[]>>,
  retrying = false,
): Promise<void> {
  const cursor = pagingOf(list).next;
  if (!cursor) return;
  const before = store.read()?.length ?? 0;
  const answer = await fetchPage(cursor);
  const rows = store.read() ?? [];
  if (pagingOf(list).next !== cursor) {
    // A poll answered meanwhile. If it brought nothing more to see, the user still waits for this page.
    if (!retrying && rows.length <= before) await readNext(list, store, fetchPage, true);
    return;
  }
  const merged = withOlder(rows, answer.data);
  if (!merged) return;
  remembered.set(list, { ...pagingOf(list), next: nextCursor(answer) });
  store.write(merged);
}

/**
 * Puts a fresh head in front of the older rows that are loaded. When the two don't meet, rows may be missing
 * between them: then the list starts again from its head.
 */
export function withHead<Row extends PagedRow>(
  rows: Row[],
  head: Row[],
  headNext: string | null,
  rememberedNext: string | null | undefined,
): { rows: Row[]; next: string | null } {
  const last = head.at(-1);
  // A row that has moved meets nothing: others may have come between it and where it was.
  const meets =
    last !== undefined && rows.some((row) => row.id === last.id && row.lastMessageAt === last.lastMessageAt);
  if (!meets || headNext === null || rememberedNext === undefined) return { rows: head, next: headNext };

  const inHead = new Set(head.map(({ id }) => id));
  const older = rows.filter((row) => !inHead.has(row.id) && sortsAfter(row, last));
  return older.length > 0
    ? { rows: [...head, ...older], next: rememberedNext }
    : { rows: head, next: headNext };
}

/** Null when there is no list to add to. */
export function withOlder<Row extends PagedRow>(rows: Row[], older: Row[]): Row[] | null {
  if (rows.length === 0) return null;
  const loaded = new Set(rows.map(({ id }) => id));
  return [...rows, ...older.filter(({ id }) => !loaded.has(id))];
}

function sortsAfter(row: PagedRow, other: PagedRow): boolean {
  if (row.lastMessageAt !== other.lastMessageAt) return row.lastMessageAt < other.lastMessageAt;
  return row.id < other.id;
}
