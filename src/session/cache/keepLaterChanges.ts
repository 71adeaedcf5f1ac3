import { replaceEqualDeep } from "@tanstack/react-query";
import { isRecord } from "@/session/isRecord";

interface PagedList {
  pages: unknown[];
  pageParams: unknown[];
}

/**
 * The `structuralSharing` of a paged list. The library puts a next page behind those that were cached when it was asked
 * for; what has changed in them since, such as a post that the user has edited or deleted meanwhile, would be lost.
 */
export function keepLaterChanges(cached: unknown, answer: unknown): unknown {
  if (!isPaged(cached) || !isPaged(answer) || !isNextPage(cached, answer)) {
    return replaceEqualDeep(cached, answer);
  }
  return {
    pages: [...cached.pages, answer.pages.at(-1)],
    pageParams: [...cached.pageParams, answer.pageParams.at(-1)],
  };
}

function isNextPage(cached: PagedList, answer: PagedList): boolean {
  return (
    cached.pages.length > 0 &&
    answer.pages.length === cached.pages.length + 1 &&
    cached.pageParams.every((param, index) => param === answer.pageParams[index])
  );
}

function isPaged(value: unknown): value is PagedList {
  return isRecord(value) && Array.isArray(value.pages) && Array.isArray(value.pageParams);
}

/** Gives a row of an answer with what has been done to it since the list was asked for, or none when it has been taken out. */
export function laterRow<Row>(
  before: readonly Row[],
  now: readonly Row[],
  idOf: (row: Row) => number,
): (row: Row) => Row[] {
  const byId = (rows: readonly Row[]) => new Map(rows.map((row) => [idOf(row), row]));
  const [old, held] = [byId(before), byId(now)];
  return (row) => {
    const [then, since] = [old.get(idOf(row)), held.get(idOf(row))];
    if (then === since || then === undefined) return [row];
    if (!isRecord(then) || !isRecord(since)) return [];
    const changed = Object.entries(since).filter(([name, value]) => value !== then[name]);
    return [{ ...row, ...Object.fromEntries(changed) }];
  };
}
