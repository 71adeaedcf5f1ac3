import { replaceEqualDeep } from "@tanstack/react-query";
import type { PolledEnvelope } from "@/session/api/records";
import { isRecord } from "@/session/isRecord";
import { keepLaterChanges, laterRow } from "./keepLaterChanges";
import type { QueryKey } from "./keys";
import { eachOnce, hasLeft, mergeHead, type HeadRule } from "./mergeHead";
import { Polling } from "./Polling";
import { queryClient } from "./queryClient";
import type { Page, Pages } from "./usePages";

/** What a list asks the server for; both are missing where they don't apply. */
export interface PageRequest {
  cursor?: string;
  ifChanged?: string;
}

interface List<Row> {
  key: QueryKey;
  ask: (request: PageRequest) => Promise<PolledEnvelope<Row[]>>;
  head: HeadRule<Row> | undefined;
  sight?: Sight<Row> | undefined;
}

/** Which rows the user has before them, or had last. */
export interface Sight<Row> {
  ids: ReadonlySet<number>;
  idOf: (row: Row) => number;
}

/** How many more pages than before are read at most to get there. */
const MOST_MORE = 10;
/** So many new rows above what the user reads leave that among the rows that a list has drawn. */
const FEW = 5;

/** A whole list that was read anew, in an answer for its first page. The library then asks for no other. */
interface WholeList<Row> extends Page<Row> {
  next: null;
  list: Pages<Row>;
}

/** Stands in an answer for the older pages when only the head was read. */
const OLDER: Page<never> = { rows: [], next: null };

/** Reads the pages of one list for one screen. */
export class PageReader<Row> {
  private readonly polling: Polling;
  private reloads = 0;
  /** A row has left the head that was read last. */
  private seeksRow = false;

  constructor(pollMs: number) {
    this.polling = new Polling(pollMs);
  }

  get intervalMs(): number {
    return this.polling.intervalMs;
  }

  async page(list: List<Row>, cursor: string | null): Promise<Page<Row>> {
    return cursor === null && list.sight ? this.anew(list, list.sight) : this.one(list, cursor);
  }

  /**
   * Reads as many pages as the list has. When much has come above, it reads until it is as far down again as what the user
   * reads or has opened.
   */
  private async anew(list: List<Row>, { ids, idOf }: Sight<Row>): Promise<WholeList<Row>> {
    const cached = () => queryClient.getQueryData<Pages<Row>>(list.key)?.pages ?? [];
    const before = cached();
    const had = rowsOf(before).map(idOf);
    const seen = had.map((id) => ids.has(id)).lastIndexOf(true);
    let isThere = false;
    const pages: Page<Row>[] = [];
    const pageParams: (string | null)[] = [];
    let cursor: string | null = null;
    do {
      const page: Page<Row> = await this.one(list, cursor);
      pages.push(page);
      pageParams.push(cursor);
      // What is seen may be gone. And rows from below it may have moved up: only the last one that was there before tells.
      const places = page.rows.map((row) => had.lastIndexOf(idOf(row))).filter((place) => place >= 0);
      isThere ||= (places.at(-1) ?? -1) >= seen;
      cursor = page.next;
    } while (cursor !== null && pages.length < before.length + (isThere ? 0 : MOST_MORE));
    const enough = isThere ? pages.length : Math.max(1, before.length);
    const read = rowsOf(pages).map(idOf);
    const isPushedDown = read.findIndex((id) => id === had[seen]) > seen + FEW;
    const last = pages.at(-1);
    // The phone's list follows what is in sight only when the number of its rows changes. The number of pages stays: a list
    // of one goes on asking for news.
    if (last && cursor !== null && isPushedDown && new Set(read).size === new Set(had).size) {
      const { rows, next } = await this.one(list, cursor);
      pages.splice(-1, 1, { rows: [...last.rows, ...rows], next });
    }
    // An answer may be older than what has been done to its rows since.
    const later = laterRow(rowsOf(before), rowsOf(cached()), idOf);
    return {
      rows: [],
      next: null,
      list: {
        pages: pages.slice(0, enough).map((page) => ({ ...page, rows: page.rows.flatMap(later) })),
        pageParams: pageParams.slice(0, enough),
      },
    };
  }

  private async one({ key, ask, head }: List<Row>, cursor: string | null): Promise<Page<Row>> {
    const readsAll = this.reloads > 0 || this.seeksRow || isReadingOn(key);
    if (head && cursor !== null && !readsAll) return OLDER;
    const page = await this.polling.read(
      JSON.stringify([key, cursor]),
      () => cachedPage<Row>(key, cursor),
      (ifChanged) => ask({ ...(cursor !== null && { cursor }), ...(ifChanged && { ifChanged }) }),
      pageOf,
    );
    const list = queryClient.getQueryData<Pages<Row>>(key);
    if (cursor === null) this.seeksRow = !!head && !!list && hasLeft(list, page, head);
    return page;
  }

  /** While `reload` runs, older pages are read as well. */
  async whole<Result>(reload: () => Promise<Result>): Promise<Result> {
    this.reloads += 1;
    try {
      return await reload();
    } finally {
      this.reloads -= 1;
    }
  }

  /** What the cache holds after an answer. */
  joined(cached: unknown, answer: unknown, head: HeadRule<Row> | undefined): unknown {
    const whole = wholeOf(answer);
    if (whole) return replaceEqualDeep(cached, whole);
    if (!head || !isList<Row>(answer)) return keepLaterChanges(cached, answer);
    const list = isList<Row>(cached) ? cached : undefined;
    const [first] = answer.pages;
    const isHead = first !== undefined && answer.pages.at(-1) === OLDER;
    if (isHead && first === list?.pages[0]) return list;
    return keepLaterChanges(cached, isHead ? mergeHead(list, first, head) : eachOnce(answer, head));
  }
}

function pageOf<Row>({ data, page }: PolledEnvelope<Row[]>): Page<Row> {
  return { rows: data ?? [], next: page?.hasMore === false ? null : page?.nextCursor || null };
}

/** The page that is cached for a cursor. */
function cachedPage<Row>(key: QueryKey, cursor: string | null): Page<Row> | undefined {
  const pages = queryClient.getQueryData<Pages<Row>>(key);
  return pages?.pages[pages.pageParams.indexOf(cursor)];
}

/** The next page is wanted, and not one that the list has. */
function isReadingOn(key: QueryKey): boolean {
  return queryClient.getQueryState(key)?.fetchMeta?.fetchMore !== undefined;
}

function rowsOf<Row>(pages: readonly Page<Row>[]): Row[] {
  return pages.flatMap(({ rows }) => rows);
}

function wholeOf(answer: unknown): unknown {
  const [first]: unknown[] = isList(answer) ? answer.pages : [];
  return isRecord(first) ? first.list : undefined;
}

function isList<Row>(value: unknown): value is Pages<Row> {
  return isRecord(value) && Array.isArray(value.pages) && Array.isArray(value.pageParams);
}
