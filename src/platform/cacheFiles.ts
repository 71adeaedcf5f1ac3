/*
 * Keeps texts under a name in the app's cache directory. The system may empty that directory, so a
 * missing file is an ordinary case: reading it gives null, and deleting it does nothing.
 */
import { Directory, File, Paths } from "expo-file-system";

export function readCacheFile(name: string): string | null {
  const file = new File(Paths.cache, name);
  return file.exists ? file.textSync() : null;
}

export function writeCacheFile(name: string, text: string): void {
  const file = new File(Paths.cache, name);
  if (!file.exists) file.create();
  file.write(text);
}

export function deleteCacheFile(name: string): void {
  const file = new File(Paths.cache, name);
  if (file.exists) file.delete();
}

/**
 * Directories in the cache are listed by name too.
 */
export function listCacheFiles(): string[] {
  return new Directory(Paths.cache).list().map((entry) => entry.name);
}
