import { patchFile, stampOfFile } from "@/platform/files/uploadFiles";
import { inTime, whileItMoves } from "../abortable";
import { succeeded } from "../answers";
import type { TusTicket } from "../records";
import { throwIfAborted } from "./abort";
import { neverBack, type StepOptions } from "./progress";
import { wait } from "./wait";

export interface TusFile {
  filename: string;
  type: string;
  /** In bytes. */
  size: number;
  /** The file's `stampOfFile` when it was announced. */
  stamp: string;
}

interface TusOptions extends StepOptions {
  /** How many passes in a row may fail without the server holding more than ever before. */
  attempts?: number;
}

interface BegunUpload {
  url: string;
  /** How many bytes the server holds. */
  offset: number;
}

/** A failure that another try wouldn't mend. */
class Permanent extends Error {}

/** After a break, the server may hold the upload for the old connection until it notices that nobody is there. */
class Locked extends Error {}

const LOCKED_MS = 5000;
/** Two minutes. */
const MOST_LOCKED = 24;

/**
 * Sends a file by the resumable upload protocol tus 1.0.0. After a cut it asks the server how much has arrived
 * and sends the rest. It raises when the upload fails for good or is aborted; an abort while bytes are being
 * sent raises whatever that did to the request, so callers look at their signal, not at the text.
 */
export async function tusUpload(
  uri: string,
  { filename, type, size, stamp }: TusFile,
  ticket: TusTicket["tus"],
  { onProgress, signal, attempts = 3 }: TusOptions = {},
): Promise<void> {
  const headers = { ...ticket.headers, "Tus-Resumable": "1.0.0" };
  const report = neverBack(onProgress);
  let uploadUrl: string | null = null;
  let highestOffset = 0;
  let failures = 0;
  let locked = 0;
  let lastFailure: unknown = new Error("tus");

  while (failures < attempts) {
    throwIfAborted(signal);
    try {
      if (await sendRest()) return;
    } catch (failure) {
      if (signal?.aborted || failure instanceof Permanent) throw failure;
      lastFailure = failure;
      if (failure instanceof Locked && locked < MOST_LOCKED) {
        locked += 1;
        await wait(LOCKED_MS);
      } else {
        failures += 1;
        await wait(1000 * failures);
      }
    }
  }
  throw lastFailure;

  /** One pass: sends what the server lacks, and tells whether it then holds the whole file. */
  async function sendRest(): Promise<boolean> {
    const { url, offset } = (await resume()) ?? (await create());
    if (offset > highestOffset) {
      highestOffset = offset;
      failures = 0;
      locked = 0;
    }
    if (offset >= size) return true;
    // Sent now, another file would make a mixture of both.
    if ((await stampOfFile(uri)) !== stamp) throw new Permanent("the file has changed");

    const patch = {
      url,
      headers: {
        ...headers,
        "Upload-Offset": String(offset),
        "Content-Type": "application/offset+octet-stream",
      },
      uri,
      offset,
    };
    const progress = (bytes: number) => report((offset + bytes) / size);
    const answer = await whileItMoves(signal, progress, (ended, moved) =>
      patchFile({ ...patch, onProgress: moved, signal: ended }),
    ).catch((cause: unknown) => {
      throw new Error("tus patch 0", { cause });
    });
    if (!succeeded(answer)) throw failed("patch", answer.status);
    const reached = wholeNumber(answer.header("Upload-Offset") ?? String(size)) ?? offset;
    if (reached <= offset) throw new Error("tus patch moved nothing");
    return reached >= size;
  }

  /** The upload that was begun and how much of it the server holds, or null when the server knows of none. */
  async function resume(): Promise<BegunUpload | null> {
    if (uploadUrl === null) return null;
    const answer = await ask(uploadUrl, { method: "HEAD", headers });
    if (isWorthAnotherTry(answer.status)) throw failed("head", answer.status);
    const offset = succeeded(answer) ? wholeNumber(answer.header("Upload-Offset") ?? "0") : null;
    return offset === null ? null : { url: uploadUrl, offset };
  }

  async function create(): Promise<BegunUpload> {
    const answer = await ask(ticket.endpoint, {
      method: "POST",
      headers: {
        ...headers,
        "Upload-Length": String(size),
        "Upload-Metadata": `filetype ${base64(type)},title ${base64(filename)}`,
      },
    });
    const location = answer.header("Location");
    if (answer.status !== 201 || !location) throw failed("create", answer.status);
    uploadUrl = new URL(location, ticket.endpoint).href;
    return { url: uploadUrl, offset: 0 };
  }

  async function ask(url: string, request: RequestInit) {
    try {
      const answer = await inTime(signal, (ended) => fetch(url, { ...request, signal: ended }));
      return { status: answer.status, header: (name: string) => answer.headers.get(name) };
    } catch {
      return { status: 0, header: () => null };
    }
  }
}

function failed(step: string, status: number): Error {
  const text = `tus ${step} ${status}`;
  if (status === 423) return new Locked(text);
  return isWorthAnotherTry(status) ? new Error(text) : new Permanent(text);
}

function isWorthAnotherTry(status: number): boolean {
  return [0, 408, 409, 423, 429].includes(status) || status >= 500;
}

function wholeNumber(text: string): number | null {
  return /^\d+$/.test(text.trim()) ? Number(text) : null;
}

/** Base64 of the text's UTF-8 bytes. */
function base64(text: string): string {
  return btoa(String.fromCharCode(...new TextEncoder().encode(text)));
}
