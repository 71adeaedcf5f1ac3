import type { Query } from "@tanstack/react-query";
import { onForeground } from "@/platform/appState";
import { steadyNow } from "@/platform/steadyClock";
import { makeWhole } from "@/session/api/wholeRecords";
import { FIXTURES } from "@/session/config";
import { isRecord } from "@/session/isRecord";
import {
  BROKEN_STARTS,
  deleteStored,
  QUERY_CACHE,
  readStored,
  writeStored,
  writeStoredText,
} from "./fileStore";
import { inIdleTime, type IdleWork } from "./inIdleTime";
import { kept } from "./keys";
import { currentOwner, isShowable, ownedBy, setOwner, type Owned } from "./ownedFiles";
import { queryClient } from "./queryClient";
import { isRefusal } from "@/session/api/isRefusal";
import { fullSelection, leanSelection, type CacheEntry } from "./snapshotSelection";
import { trimForDisk } from "./trimForDisk";

/** In characters of the file's JSON text. */
const MAX_LENGTH = 400_000;
const SAVE_INTERVAL_MS = 15_000;
/** Who has seen the screen for so long can use the app. */
const STANDS_AFTER_MS = 1000;
/** Some may end early because the user closed the app. */
const MOST_BROKEN_STARTS = 3;

interface PersistedQueryCache extends Owned {
  state: CacheEntry[];
}

/**
 * Puts back what this user saw last. Called on every draw, before any screen inside reads the cache; only the
 * first call for a user does anything.
 */
export function restoreQueryCache(userId: number | null): void {
  if (userId === null || userId === currentOwner()) return;
  setOwner(userId);
  // Whatever may be saved, a start that can't draw it must come up without it.
  const broken = Number(readStored(BROKEN_STARTS)) || 0;
  if (broken >= MOST_BROKEN_STARTS) deleteStored(QUERY_CACHE);
  writeStored(BROKEN_STARTS, broken + 1);
  const file = readStored(QUERY_CACHE);
  if (file === null) return;
  if (!isShowable(file, userId) || !Array.isArray(file.state)) {
    deleteStored(QUERY_CACHE);
    return;
  }
  for (const entry of file.state.filter(isCacheEntry)) {
    // An older version of the app may have written it.
    makeWhole(entry.data);
    // With its own time, so that it counts as old and the screens that show it load it again. The clock may have been
    // ahead when it was written.
    queryClient.setQueryData(entry.key, entry.data, { updatedAt: entry.at > Date.now() ? 0 : entry.at });
  }
}

function isCacheEntry(value: unknown): value is CacheEntry {
  return isRecord(value) && Array.isArray(value.key) && typeof value.at === "number";
}

/** Keeps the snapshot up to date while this user is signed in. Returns the way to stop. */
export function persistQueryCache(userId: number | null): () => void {
  if (FIXTURES || userId === null) return () => {};

  // When nothing can be drawn, React takes everything off the screen, and this timer with it.
  const standing = setTimeout(() => deleteStored(BROKEN_STARTS), STANDS_AFTER_MS);

  const lastSeen = new WeakMap<Query, unknown>();
  let changed = false;
  let savedAt = -Infinity;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let saving: IdleWork | undefined;

  const save = () => {
    timer = undefined;
    changed = false;
    savedAt = steadyNow();
    saving?.drop();
    saving = inIdleTime(stepsOfSaving(userId));
  };

  const stopListening = queryClient.getQueryCache().subscribe((event) => {
    if (event.type !== "updated" || event.action.type !== "success" || !kept(event.query.queryKey)) return;
    // A poll that found nothing new hands back the very same data.
    const { data } = event.query.state;
    if (lastSeen.get(event.query) === data) return;
    lastSeen.set(event.query, data);
    changed = true;
    timer ??= setTimeout(save, Math.max(0, savedAt + SAVE_INTERVAL_MS - steadyNow()));
  });

  // The system may end an app in the background without a word, so everything is written on the way there.
  const stopWatching = onForeground((foreground) => {
    if (foreground) return;
    clearTimeout(timer);
    if (changed) save();
    saving?.finish();
  });

  return () => {
    clearTimeout(standing);
    stopListening();
    stopWatching();
    clearTimeout(timer);
    saving?.drop();
  };
}

/** Making the text is what takes long, so it is made one record at a time, with a pause after each. */
function* stepsOfSaving(userId: number): Generator<void> {
  const empty: PersistedQueryCache = { ...ownedBy(userId), state: [] };
  const end = "]}";
  const head = JSON.stringify(empty).slice(0, -end.length);
  const entries = cachedEntries();
  for (const selection of [fullSelection(entries, userId), leanSelection(entries)]) {
    const records: string[] = [];
    let length = head.length + end.length;
    for (const { key, at, data } of selection) {
      const record = JSON.stringify({ key, at, data: trimForDisk(key, data) });
      length += record.length + (records.length > 0 ? 1 : 0);
      if (length > MAX_LENGTH) break;
      records.push(record);
      yield;
    }
    if (length <= MAX_LENGTH) {
      writeStoredText(QUERY_CACHE, head + records.join(",") + end);
      return;
    }
  }
  deleteStored(QUERY_CACHE);
}

/** Also those that couldn't be read again, unless the user may no longer see them. */
function cachedEntries(): CacheEntry[] {
  return queryClient
    .getQueryCache()
    .getAll()
    .filter(({ state }) => state.data !== undefined && !isRefusal(state.error))
    .map(({ queryKey, state }) => ({ key: queryKey, at: state.dataUpdatedAt, data: state.data }));
}
