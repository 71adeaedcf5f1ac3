/*
 * Keeps cache files as entries in the browser's storage, under a prefix that tells them from the
 * other keys there.
 */
import { browserStorage } from "../browserStorage";

const PREFIX = "cache-file:";

export function readCacheFile(name: string): string | null {
  return browserStorage.getItem(PREFIX + name);
}

export function writeCacheFile(name: string, text: string): void {
  browserStorage.setItem(PREFIX + name, text);
}

export function deleteCacheFile(name: string): void {
  browserStorage.removeItem(PREFIX + name);
}

/**
 * The key "cache-file:a.json" is listed as "a.json".
 */
export function listCacheFiles(): string[] {
  return browserStorage
    .keys()
    .filter((key) => key.startsWith(PREFIX))
    .map((key) => key.slice(PREFIX.length));
}
