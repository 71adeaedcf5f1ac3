import { sha1 } from "@noble/hashes/legacy.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import { openFile, stampOfFile } from "@/platform/files/uploadFiles";
import { throwIfAborted } from "./abort";
import type { StepOptions } from "./progress";

/**
 * The interface stands still while a piece is digested, and the phone's engine digests a few megabytes a second:
 * with this many bytes at a time nobody notices.
 */
const PIECE = 128 * 1024;

/** A file as it was when it was read. */
export interface ReadFile {
  /** The digest in hexadecimal digits. */
  sha1: string;
  /** In bytes. */
  size: number;
  /** Tells it from another that has taken its place since. */
  stamp: string;
}

/** Reads a whole file piece by piece: a video may be larger than the memory. */
export async function sha1OfFile(uri: string, { onProgress, signal }: StepOptions): Promise<ReadFile> {
  const stamp = await stampOfFile(uri);
  const file = await openFile(uri);
  try {
    const digest = sha1.create();
    for (let size = 0; ;) {
      throwIfAborted(signal);
      const piece = await file.read(PIECE);
      if (piece.length === 0) return { sha1: bytesToHex(digest.digest()), size, stamp };
      digest.update(piece);
      size += piece.length;
      onProgress?.(file.size > 0 ? Math.min(1, size / file.size) : 0);
    }
  } finally {
    file.close();
  }
}
