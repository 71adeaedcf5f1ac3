import {
  closeSync,
  createReadStream,
  existsSync,
  fstatSync,
  mkdtempSync,
  openSync,
  readdirSync,
  readSync,
  rmSync,
  statSync,
  writeFileSync,
  writeSync,
} from "node:fs";
import { request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { UploadOptions, UploadResult } from "expo-file-system";

/** The phone's file system, as far as uploads use it, over the files of the machine that runs the tests. */

export const Paths = { cache: mkdtempSync(join(tmpdir(), "kavro-cache-")) };
export const FileMode = { ReadOnly: "r", WriteOnly: "r+" };
export const UploadType = { BINARY_CONTENT: 0 };

/** A phone has no memory for much more of a video at once. */
const LARGEST_PIECE = 4 * 1024 * 1024;

/** Files whose size is told only once they are open, as some of the phone's providers have them. */
export const sizeless = new Set<string>();

export class File {
  readonly uri: string;

  constructor(...parts: string[]) {
    this.uri = join(...parts);
  }

  get exists(): boolean {
    return existsSync(this.uri);
  }

  get size(): number {
    return sizeless.has(this.uri) || !this.exists ? 0 : statSync(this.uri).size;
  }

  get modificationTime(): number | null {
    return this.exists ? statSync(this.uri).mtimeMs : null;
  }

  create(): void {
    writeFileSync(this.uri, "", { flag: "wx" });
  }

  delete(): void {
    rmSync(this.uri);
  }

  open(mode: string) {
    const handle = openSync(this.uri, mode);
    let piece = new Uint8Array();
    return {
      offset: 0,
      size: fstatSync(handle).size,
      /** Wipes the piece before: whoever still needs it would end up with the whole file in memory. */
      readBytes(length: number): Uint8Array {
        if (length > LARGEST_PIECE) throw new RangeError(`${length} bytes at once`);
        piece.fill(0);
        piece = new Uint8Array(Math.min(length, this.size - this.offset));
        this.offset += readSync(handle, piece, 0, piece.length, this.offset);
        return piece;
      },
      writeBytes(bytes: Uint8Array): void {
        this.offset += writeSync(handle, bytes, 0, bytes.length, this.offset);
      },
      close: () => closeSync(handle),
    };
  }

  /** Like the phone's: it promises as many bytes as the file is said to have. */
  upload(url: string, { httpMethod, headers, onProgress, signal }: UploadOptions): Promise<UploadResult> {
    return new Promise((resolve, reject) => {
      const { size } = this;
      const sending = request(url, {
        method: httpMethod,
        headers: { ...headers, "Content-Length": size },
        signal,
      });
      sending.on("error", reject);
      sending.on("response", (answer) => {
        answer.resume();
        const answered = Object.entries(answer.headers).map(([name, value]) => [name, String(value)]);
        resolve({ status: answer.statusCode ?? 0, headers: Object.fromEntries(answered), body: "" });
      });
      let bytesSent = 0;
      const file = createReadStream(this.uri, { end: Math.max(0, size - 1) });
      file.on("data", (piece) => {
        bytesSent += piece.length;
        onProgress?.({ bytesSent, totalBytes: size });
      });
      file.pipe(sending);
    });
  }
}

export function filesInCache(): string[] {
  return readdirSync(Paths.cache);
}
