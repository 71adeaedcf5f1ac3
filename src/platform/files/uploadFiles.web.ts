/*
 * Reads and sends the `File` objects that `browserFile` finds by address. Reading goes slice by
 * slice, and an upload sends everything from its offset on through `sendXhr`.
 */
import { browserFile, dropBrowserFile } from "./browserFiles";
import type { FilePatch, OpenFile, PatchAnswer } from "./uploadFiles";
import { sendXhr } from "./xhr";

export async function openFile(uri: string): Promise<OpenFile> {
  const file = await browserFile(uri);
  let offset = 0;
  return {
    size: file.size,
    read: async (length) => {
      const piece = new Uint8Array(await file.slice(offset, offset + length).arrayBuffer());
      // Counts what came, not what was asked for: 10 bytes read by 4 give 4, 4, 2, then 0.
      offset += piece.length;
      return piece;
    },
    close: () => {},
  };
}

/** A browser itself refuses to read a picked file that has changed. */
export async function stampOfFile(_uri: string): Promise<string> {
  return "";
}

export async function deleteFile(uri: string): Promise<void> {
  dropBrowserFile(uri);
}

export function discardCopy(uri: string): void {
  dropBrowserFile(uri);
}

export async function patchFile(patch: FilePatch): Promise<PatchAnswer> {
  const { url, headers, uri, offset, onProgress, signal } = patch;
  const rest = (await browserFile(uri)).slice(offset);
  // Counts the rest only: half of 600 remaining bytes is 300, whatever the offset.
  const progress = (fraction: number) => onProgress?.(fraction * rest.size);
  return sendXhr({ method: "PATCH", url, headers, body: rest, onProgress: progress, signal });
}
