import { deleteCacheFile, listCacheFiles, readCacheFile, writeCacheFile } from "@/platform/files/cacheFiles";
import { FIXTURES } from "@/session/config";

// Small JSON files in the cache directory, one for each key. What they hold can be missed: a file that fails to be
// read or written is never an error. What is read may be of an older version, so its reader checks it.

export const ME = "me";
/** When the server was asked to delete the account. */
export const ASKED_DELETION = "asked-deletion";
export const MITID_FLOW = "mitid-flow";
export const DRAFTS = "drafts";
export const UNSENT_MESSAGES = "unsent-messages";
/** What was sent of the drafts and not answered. */
export const UNANSWERED_SENDS = "unanswered-sends";
/** What the camera or the picker was opened for, and what has come of it too late. */
export const CHOSEN_PICTURES = "chosen-pictures";
export const QUERY_CACHE = "query-cache";
/** How many starts in a row have ended before anything stood on the screen. */
export const BROKEN_STARTS = "broken-starts";
/** The user's id follows. */
export const RECENT_SEARCHES = "recent-searches-";
/** The conversation's id follows. */
export const DM_MESSAGES = "dm-messages-";
/** No JSON: what is left of a video when the system has ended the app while sending it (see `patchFile`). */
export const UNSENT_VIDEOS = "tus-";

const PREFIX = "kavro-";

function fileName(key: string): string {
  return `${PREFIX}${key}.json`;
}

export function readStored(key: string): unknown {
  if (FIXTURES) return null;
  try {
    return JSON.parse(readCacheFile(fileName(key)) ?? "null");
  } catch {
    return null;
  }
}

export function writeStored(key: string, value: unknown): void {
  writeStoredText(key, JSON.stringify(value));
}

/** For a caller that has made the JSON text itself. */
export function writeStoredText(key: string, json: string): void {
  if (FIXTURES) return;
  try {
    writeCacheFile(fileName(key), json);
  } catch {
    // A full disk costs the next start its head start, nothing more.
  }
}

export function deleteStored(key: string): void {
  deleteFile(fileName(key));
}

/** Each file goes on its own, so that one that can't be deleted leaves no other behind. */
export function deleteStoredBeginning(...keyStarts: string[]): void {
  for (const name of namesOfFiles()) {
    if (keyStarts.some((start) => name.startsWith(PREFIX + start))) deleteFile(name);
  }
}

function deleteFile(name: string): void {
  try {
    deleteCacheFile(name);
  } catch {
    // Nothing else can be done about it here; the next wipe tries again.
  }
}

function namesOfFiles(): string[] {
  try {
    return listCacheFiles();
  } catch {
    return [];
  }
}
