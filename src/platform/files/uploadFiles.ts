import { File, FileMode, Paths, UploadType } from "expo-file-system";

/** A file that is read from its beginning, piece by piece. */
export interface OpenFile {
  /** In bytes; 0 when unknown. */
  size: number;
  /** The next bytes: fewer than asked for at the end, none after it. The interface gets a turn before each read. */
  read: (length: number) => Promise<Uint8Array>;
  close: () => void;
}

export interface FilePatch {
  url: string;
  headers: Record<string, string>;
  /** The file, and the byte from which it is sent. */
  uri: string;
  offset: number;
  /** Told how many bytes are sent. */
  onProgress?: (bytes: number) => void;
  signal?: AbortSignal;
}

export interface PatchAnswer {
  status: number;
  header: (name: string) => string | null;
}

/** Files are copied in pieces of this many bytes. */
const PIECE = 4 * 1024 * 1024;

export async function openFile(uri: string): Promise<OpenFile> {
  const file = new File(uri);
  const handle = file.open(FileMode.ReadOnly);
  return {
    size: handle.size ?? file.size ?? 0,
    read: async (length) => {
      await nextTurn();
      return handle.readBytes(length);
    },
    close: () => handle.close(),
  };
}

/** Changes when the file at an address changes, or another takes its place. */
export async function stampOfFile(uri: string): Promise<string> {
  const { size, modificationTime } = new File(uri);
  return `${size} ${modificationTime}`;
}

export async function deleteFile(uri: string): Promise<void> {
  new File(uri).delete();
}

/** Deletes a file that the app was given a copy of, or has made. Any other is its owner's. */
export function discardCopy(uri: string): void {
  if (uri.startsWith(Paths.cache.uri)) discard(new File(uri));
}

/** Sends a file, or the rest of it, as the body of a PATCH. Rejects when no answer comes. */
export async function patchFile(patch: FilePatch): Promise<PatchAnswer> {
  const { url, headers, uri, offset, onProgress, signal } = patch;
  const whole = new File(uri);
  // The phone sends whole files only, and as many bytes as the file is said to have: none, when its size isn't told.
  const copy = offset > 0 || !whole.size ? await copyRest(whole, patch) : null;
  try {
    const answer = await (copy ?? whole).upload(url, {
      httpMethod: "PATCH",
      uploadType: UploadType.BINARY_CONTENT,
      headers,
      onProgress: ({ bytesSent }) => onProgress?.(bytesSent),
      signal,
    });
    const answered = new Headers(answer.headers);
    return { status: answer.status, header: (name) => answered.get(name) };
  } finally {
    if (copy) discard(copy);
  }
}

async function copyRest(whole: File, { offset, onProgress, signal }: FilePatch): Promise<File> {
  // Two uploads may resume in the same millisecond.
  const copy = new File(Paths.cache, `kavro-tus-${Date.now()}-${Math.random().toString(36).slice(2)}.part`);
  const from = whole.open(FileMode.ReadOnly);
  try {
    copy.create();
    const to = copy.open(FileMode.WriteOnly);
    try {
      from.offset = offset;
      for (;;) {
        if (signal?.aborted) throw new Error("aborted");
        const piece = from.readBytes(PIECE);
        if (piece.length === 0) return copy;
        to.writeBytes(piece);
        // Nothing is sent yet, but whoever waits sees that it goes on.
        onProgress?.(0);
        await nextTurn();
      }
    } finally {
      to.close();
    }
  } catch (failure) {
    discard(copy);
    throw failure;
  } finally {
    from.close();
  }
}

/** The phone may have cleared its cache already. */
function discard(copy: File): void {
  try {
    copy.delete();
  } catch {
    // Then there is nothing left to delete.
  }
}

function nextTurn(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, 0));
}
