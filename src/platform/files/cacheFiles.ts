import { Directory, File, Paths } from "expo-file-system";

export function readCacheFile(name: string): string | null {
  // The fresh one is left alone there when the app ended between the old text's going and the new one's coming.
  const file = [new File(Paths.cache, name), freshFile(name)].find(({ exists }) => exists);
  return file ? file.textSync() : null;
}

/** The new text is written beside the old one and then takes its place: the system may end the app at any moment. */
export function writeCacheFile(name: string, text: string): void {
  const fresh = freshFile(name);
  fresh.write(text);
  fresh.moveSync(new File(Paths.cache, name), { overwrite: true });
}

export function deleteCacheFile(name: string): void {
  for (const file of [new File(Paths.cache, name), freshFile(name)]) if (file.exists) file.delete();
}

export function listCacheFiles(): string[] {
  return new Directory(Paths.cache).list().map((entry) => entry.name);
}

function freshFile(name: string): File {
  return new File(Paths.cache, `${name}.new`);
}
