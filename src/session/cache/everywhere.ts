import { notifyManager, replaceEqualDeep, type Query } from "@tanstack/react-query";
import { isRecord } from "@/session/isRecord";
import type { QueryKey } from "./keys";
import { queryClient } from "./queryClient";

/** Takes a change back where it still stands; what has come from the server since then stays. */
export type Undo = () => void;

type Fields = Record<string, unknown>;

/** Which answers are searched; without it, all are. */
type Where = (key: QueryKey) => boolean;

/**
 * One record can lie in many cached answers: in pages of several lists, in its own, inside another record. This
 * changes every copy that `is` recognises. Answers without a copy keep their identity, so nothing that shows them is
 * drawn anew. Returns the way back for a write that fails.
 */
export function patchEverywhere<Item extends object>(
  is: (value: object) => value is Item,
  patch: (item: Item) => Partial<Item>,
  where?: Where,
): Undo {
  const undos = changedQueries(where, (data, query) => {
    const patches: Patch<Item>[] = [];
    const changed = walk(data, is, (value) => {
      const after = fieldsOf(patch(value));
      const now = fieldsOf(value);
      patches.push({ query, is, before: now, after, undone: false });
      return Object.keys(after).every((field) => sameJson(now[field], after[field]))
        ? value
        : { ...value, ...after };
    });
    // Copies in one answer are alike, so the first one speaks for all.
    const [first] = patches;
    if (!first) return undefined;
    const since = note(first);
    return { data: changed, undo: (now) => unpatched(now, first, since) };
  });
  return () => undos.forEach((undo) => undo());
}

/** Takes a record out of every cached list. Where it stands by itself, as the record of its own screen, it stays. */
export function dropEverywhere(is: (value: object) => boolean, where?: Where): Undo {
  const undos = changedQueries(where, (data) => {
    const dropped: Dropped[] = [];
    const goesInto = (row: unknown) => recordsIn(row).some(is);
    const changed = walkLists(data, goesInto, (list, path) => {
      const rest = list.filter((item) => !(isRecord(item) && is(item)));
      if (rest.length === list.length) return list;
      list.forEach((item, index) => {
        if (!rest.includes(item)) dropped.push({ path, index, item, previous: list[index - 1] });
      });
      return rest;
    });
    return dropped.length > 0 ? { data: changed, undo: (now) => withDropped(now, dropped, is) } : undefined;
  });
  return () => undos.forEach((undo) => undo());
}

/** The first copy of a record that `is` recognises, in whichever answer it lies. */
export function findEverywhere<Item extends object>(is: (value: object) => value is Item): Item | undefined {
  for (const { state } of queryClient.getQueryCache().getAll()) {
    const found = findIn(state.data, is);
    if (found) return found;
  }
  return undefined;
}

function findIn<Item extends object>(data: unknown, is: (value: object) => value is Item): Item | undefined {
  if (typeof data !== "object" || data === null) return undefined;
  if (is(data)) return data;
  for (const part of Object.values(data)) {
    const found = Array.isArray(data) ? recordsIn(part).find(is) : findIn(part, is);
    if (found) return found;
  }
  return undefined;
}

const known = new WeakMap<object, readonly object[]>();

/**
 * All records in a row or a page of a list, itself among them. They are looked up once: what is cached never changes in
 * place, and a press that changes one row may have thousands to search.
 */
function recordsIn(part: unknown): readonly object[] {
  if (typeof part !== "object" || part === null) return [];
  let records = known.get(part);
  if (!records) {
    records = collect(part, []);
    known.set(part, records);
  }
  return records;
}

function collect(part: unknown, records: object[]): object[] {
  if (Array.isArray(part)) part.forEach((item) => collect(item, records));
  if (!isRecord(part)) return records;
  records.push(part);
  for (const name in part) if (typeof part[name] === "object") collect(part[name], records);
  return records;
}

interface Patch<Item extends object = object> {
  query: Query;
  is: (value: object) => value is Item;
  before: Fields;
  after: Fields;
  undone: boolean;
}

/**
 * The changes in the order in which they were made. A place leads only to those behind it: what no undo can ask for any
 * more is forgotten by itself.
 */
interface Place {
  patch?: Patch;
  next?: Place;
}

let end: Place = {};

/** Gives the place behind the change. */
function note(patch: Patch): Place {
  const next: Place = {};
  end.patch = patch;
  end.next = next;
  end = next;
  return next;
}

interface Changed {
  data: unknown;
  undo: (now: unknown) => unknown;
}

function changedQueries(
  where: Where | undefined,
  change: (data: unknown, query: Query) => Changed | undefined,
): Undo[] {
  return queryClient
    .getQueryCache()
    .getAll()
    .flatMap((query) => {
      if (query.state.data === undefined || where?.(query.queryKey) === false) return [];
      const changed = change(query.state.data, query);
      if (!changed) return [];
      write(query, changed.data);
      return () => {
        const now = query.state.data;
        if (now !== undefined) write(query, changed.undo(now));
      };
    });
}

/** A change of ours is no answer of the server: how old the record is, and whether it failed to be read, stays. */
function write(query: Query, data: unknown): void {
  const { data: before, dataUpdatedAt, error, status, isInvalidated } = query.state;
  if (data === before) return;
  notifyManager.batch(() => {
    query.setData(data, { updatedAt: dataUpdatedAt, manual: true });
    query.setState({ error, status, isInvalidated });
  });
}

function fieldsOf(value: object): Fields {
  return Object.fromEntries(Object.entries(value));
}

function sameJson(a: unknown, b: unknown): boolean {
  return replaceEqualDeep(a, b) === a;
}

/**
 * Muted, then unmuted, and neither reaches the server: the first undo finds the second change standing above its own, and
 * tells it what was there before both.
 */
function unpatched(data: unknown, patch: Patch, since: Place): unknown {
  const { is, before, after } = patch;
  patch.undone = true;
  return walk(data, is, (value) => {
    const now = fieldsOf(value);
    const back: Fields = {};
    for (const field of Object.keys(after)) {
      const above = changeAbove(patch, since, value, field)?.before;
      if (sameJson((above ?? now)[field], after[field])) (above ?? back)[field] = before[field];
    }
    return Object.keys(back).length === 0 ? value : { ...now, ...back };
  });
}

/** The next change of the same field that hasn't been undone. */
function changeAbove({ query }: Patch, since: Place, value: object, field: string): Patch | undefined {
  for (let place = since; place.patch && place.next; place = place.next) {
    const { patch } = place;
    if (patch.undone || patch.query !== query || !(field in patch.after)) continue;
    // Some look for the very state that they change.
    const changed = Object.keys(patch.after).map((name) => [name, patch.before[name]]);
    if (patch.is({ ...value, ...Object.fromEntries(changed) })) return patch;
  }
  return undefined;
}

/**
 * Gives the data with every record that `is` recognises replaced by what `change` makes of it. That isn't walked into,
 * and what stays the same keeps its identity.
 */
function walk<Item extends object>(
  value: unknown,
  is: (value: object) => value is Item,
  change: (item: Item) => object,
): unknown {
  if (Array.isArray(value)) {
    return keepSame(
      value,
      value.map((item) => (recordsIn(item).some(is) ? walk(item, is, change) : item)),
    );
  }
  if (!isRecord(value)) return value;
  const changed = is(value) ? change(value) : value;
  return changed === value ? withFields(value, (field) => walk(field, is, change)) : changed;
}

type Path = readonly (string | number)[];

function walkLists(
  value: unknown,
  goesInto: (row: unknown) => boolean,
  change: (list: unknown[], path: Path) => unknown[],
  path: Path = [],
): unknown {
  if (Array.isArray(value)) {
    return keepSame(
      value,
      change(value, path).map((item, index) =>
        goesInto(item) ? walkLists(item, goesInto, change, [...path, index]) : item,
      ),
    );
  }
  return isRecord(value)
    ? withFields(value, (field, name) => walkLists(field, goesInto, change, [...path, name]))
    : value;
}

function keepSame(before: unknown[], after: unknown[]): unknown[] {
  return after.length === before.length && after.every((item, index) => item === before[index])
    ? before
    : after;
}

function withFields(value: Fields, change: (field: unknown, name: string) => unknown): Fields {
  let copy: Fields | undefined;
  for (const [name, field] of Object.entries(value)) {
    const changed = change(field, name);
    if (changed !== field) (copy ??= { ...value })[name] = changed;
  }
  return copy ?? value;
}

interface Dropped {
  path: Path;
  index: number;
  item: unknown;
  previous: unknown;
}

/** Puts rows back behind their former neighbours, unless a newer answer has brought them already. */
function withDropped(data: unknown, dropped: readonly Dropped[], is: (value: object) => boolean): unknown {
  return walkLists(data, isRecord, (list, path) => {
    const here = dropped.filter((row) => sameJson(row.path, path));
    if (here.length === 0 || list.some((item) => isRecord(item) && is(item))) return list;
    const rows = [...list];
    for (const { item, index, previous } of here) {
      const before = rows.findIndex((row) => sameRow(row, previous));
      rows.splice(before < 0 ? Math.min(index, rows.length) : before + 1, 0, item);
    }
    return rows;
  });
}

function sameRow(a: unknown, b: unknown): boolean {
  return a === b || (isRecord(a) && isRecord(b) && a.id !== undefined && a.id === b.id);
}
