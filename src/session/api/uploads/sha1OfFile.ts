import { sha1 } from "@noble/hashes/legacy.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import { openFile } from "@/platform/uploadFiles";
import { throwIfAborted } from "./abort";
import type { StepOptions } from "./progress";

/**
 * The interface stands still while a piece is digested, and the phone's engine digests a few megabytes a second:
 * with this many bytes at a time nobody notices.
 */
const PIECE = 128 * 1024;

/** The SHA-1 digest of a file in hexadecimal digits, and the file's size. A video may be larger than the memory. */
export async function sha1OfFile(
  uri: string,
  { onProgress, signal }: StepOptions,
): Promise<{ sha1: string; size: number }> {
  const file = await openFile(uri);
  try {
    const digest = sha1.create();
    for (let size = 0; ;) {
      throwIfAborted(signal);
      const piece = await file.read(PIECE);
      if (piece.length === 0) return { sha1: bytesToHex(digest.digest()), size };
      digest.update(piece);
      size += piece.length;
      onProgress?.(file.size > 0 ? Math.min(1, size / file.size) : 0);
    }
  } finally {
    file.close();
  }
}
