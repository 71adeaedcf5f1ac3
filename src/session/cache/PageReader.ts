import type { PolledEnvelope } from "@/session/api/records";
import { isRecord } from "@/session/isRecord";
import { keepLaterChanges } from "./keepLaterChanges";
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

  async page({ key, ask, head }: List<Row>, cursor: string | null): Promise<Page<Row>> {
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

function isList<Row>(value: unknown): value is Pages<Row> {
  return isRecord(value) && Array.isArray(value.pages) && Array.isArray(value.pageParams);
}
