/** The files that a browser's user picked, by the object URL that stands for each as its `uri`. */
const picked = new Map<string, Blob>();

/** Gives a picked file the address under which players show it and uploads send it. */
export function addBrowserFile(file: Blob): string {
  const uri = URL.createObjectURL(file);
  picked.set(uri, file);
  return uri;
}

export function dropBrowserFile(uri: string): void {
  URL.revokeObjectURL(uri);
  picked.delete(uri);
}

/** In bytes; 0 for an address that wasn't added. */
export function pickedFileSize(uri: string): number {
  return picked.get(uri)?.size ?? 0;
}

/**
 * The file at an address. One that was added is handed back as it is, so that the browser streams it from the
 * disk; any other object URL or data URL is read whole, which only small files can afford.
 */
export async function browserFile(uri: string): Promise<Blob> {
  return picked.get(uri) ?? (await fetch(uri)).blob();
}
