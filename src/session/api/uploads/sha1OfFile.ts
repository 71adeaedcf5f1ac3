import { sha1 } from "@noble/hashes/legacy.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import { fileSize, openFile } from "@/platform/uploadFiles";
import type { ReportProgress } from "../records";
import { throwIfAborted } from "./abort";

const PIECE = 4 * 1024 * 1024;

/** The SHA-1 digest of a file in hexadecimal digits. A video may be larger than the memory: it is read in pieces. */
export async function sha1OfFile(
  uri: string,
  onProgress?: ReportProgress,
  signal?: AbortSignal,
): Promise<string> {
  const file = await openFile(uri);
  try {
    const size = file.size || (await fileSize(uri));
    const digest = sha1.create();
    for (let read = 0; ;) {
      throwIfAborted(signal);
      const piece = await file.read(PIECE);
      if (piece.length === 0) return bytesToHex(digest.digest());
      digest.update(piece);
      read += piece.length;
      onProgress?.(size > 0 ? Math.min(1, read / size) : 0);
    }
  } finally {
    file.close();
  }
}
