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

/**
 * What is read at once, a record or a whole list, with what has been done to it since it was asked for: an answer may be
 * older than that.
 */
export function withLaterChanges(before: unknown, now: unknown, answer: unknown): unknown {
  if (now === before) return answer;
  if (Array.isArray(before) && Array.isArray(now) && Array.isArray(answer)) {
    const idOf = (row: unknown) => (isRecord(row) ? (row.id ?? row) : row);
    return answer.flatMap(laterRow<unknown>(before, now, idOf));
  }
  return isRecord(before) && isRecord(now) && isRecord(answer) ? laterRecord(before, now, answer) : answer;
}

/** Gives a row of an answer as it is by now, or none when it has been taken out of the list since. */
export function laterRow<Row>(
  before: readonly Row[],
  now: readonly Row[],
  idOf: (row: Row) => unknown,
): (row: Row) => Row[] {
  const byId = (rows: readonly Row[]) => new Map(rows.map((row) => [idOf(row), row]));
  const [old, held] = [byId(before), byId(now)];
  return (row) => {
    const [then, since] = [old.get(idOf(row)), held.get(idOf(row))];
    if (then === since || then === undefined) return [row];
    return isRecord(then) && isRecord(since) ? [laterRecord(then, since, row)] : [];
  };
}

type Fields = Record<string, unknown>;

function laterRecord<Item>(before: Fields, now: Fields, answer: Item): Item {
  const changed = Object.entries(now).filter(([name, value]) => value !== before[name]);
  return { ...answer, ...Object.fromEntries(changed) };
}
