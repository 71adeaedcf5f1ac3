/*
 * Takes files in two ways and serves them back from one temporary folder. A form upload is written
 * to disk first and becomes known only when the form is complete; a video is made known when it is
 * announced, with the size the client declares, and its bytes follow in tus requests. Both ways
 * make their record with newFile and publish it with keep, so send finds either kind by its id.
 * How far a video has come is stored nowhere: the size of its file on disk tells it.
 */
import { createWriteStream, mkdtempSync, rmSync, statSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pipeline } from "node:stream/promises";
import busboy from "busboy";
import { created, refused } from "@/demo/answers";
import type { DemoAnswer } from "@/demo/area";
import type { LocalFile, Upload } from "@/session/api/records";
import { encoded } from "@/session/api/seg";
import { recordIn } from "./json";
import { sendFile } from "./sendFile";

interface StoredFile {
  path: string;
  upload: Upload;
  /**
   * What the request said about where the file belongs; null until that is filled in.
   */
  scope: unknown;
}

interface ResumableUpload {
  file: StoredFile;
  size: number;
}

/** The files that were sent here: whole ones in a form, large videos piece by piece over tus 1.0.0. */
export class Uploads {
  private folder = mkdtempSync(join(tmpdir(), "kavro-uploads-"));
  /**
   * An id isn't given out twice: a form that is refused after its file began has used one up.
   */
  private nextId = 9000;
  readonly files = new Map<number, StoredFile>();
  /** The same files as the sample data refers to them. */
  readonly asLocalFiles = new Map<number, LocalFile>();
  /**
   * The key is the upload's id as text, which is both the number in the tus path and the ticket
   * the client must send.
   */
  private resumable = new Map<string, ResumableUpload>();

  constructor(private serverUrl: string) {}

  /** `POST /uploads`: one file, and a text field that says where it belongs. */
  async fromForm(request: IncomingMessage): Promise<DemoAnswer> {
    // The handlers fill this in whichever order the parts arrive, so file and scope can be joined
    // only after the whole form is read.
    const parts: { file?: StoredFile; scope?: unknown } = {};
    const written: Promise<void>[] = [];
    const form = busboy({ headers: request.headers, defParamCharset: "utf8" });
    form.on("field", (name, value) => {
      if (name === "scope") parts.scope = recordIn(value);
    });
    form.on("file", (_name, stream, { filename, mimeType }) => {
      parts.file = this.newFile(filename ?? "fil", mimeType);
      // The form can't end while a file's stream is unread, so the writing starts at once and is
      // waited for later.
      written.push(pipeline(stream, createWriteStream(parts.file.path)));
    });
    // The end of the form doesn't mean that the bytes are on disk, and the size is read from
    // there. An error of the form still reaches the caller, after the writing has settled.
    try {
      await pipeline(request, form);
    } finally {
      // A broken connection breaks off the file as well.
      await Promise.allSettled(written);
    }
    const { file, scope } = parts;
    if (!file) return refused(422, "validationFailed", "Der kom ingen fil.");
    if (scope === null) return refused(422, "validationFailed", "Det fremgår ikke, hvor filen hører til.");
    file.scope = scope;
    file.upload.filesize = sizeOf(file.path);
    this.keep(file);
    return created(file.upload);
  }

  /** `POST /uploads/video`: announces a video and tells where its bytes go. */
  announceVideo(body: Record<string, unknown>): DemoAnswer {
    const size = Number(body.filesize);
    // Turned round so that NaN is refused too: a missing filesize becomes NaN, and NaN > 0 is
    // false.
    if (!(size > 0)) return refused(422, "validationFailed", "Videoen er tom.");
    const file = this.newFile(String(body.filename ?? "video.mp4"), "video/mp4");
    file.scope = body.scope;
    file.upload.filesize = size;
    file.upload.status = "processing";
    this.keep(file);
    const key = String(file.upload.id);
    this.resumable.set(key, { file, size });
    const tus = {
      endpoint: `${this.serverUrl}/tus/${key}`,
      headers: { "X-Upload-Ticket": key },
      expires: Math.floor(Date.now() / 1000) + 3600,
    };
    return created({ tus, upload: file.upload });
  }

  /**
   * A run for upload 9000: POST /tus/9000 answers with /tus/9000/file, and PATCH there starts at
   * offset 0. If the connection breaks after 4096 bytes, HEAD tells 4096 and the next PATCH must
   * begin at that offset.
   */
  async tus(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const answer = (status: number, headers: Record<string, string> = {}) => {
      response.writeHead(status, { "Tus-Resumable": "1.0.0", ...headers });
      response.end();
    };
    // Another path leaves the key empty, which no upload has, so it ends in the 404.
    const [, key = "", part] = /^\/tus\/(\d+)(\/file)?$/.exec(request.url ?? "") ?? [];
    const upload = this.resumable.get(key);
    if (!upload || request.headers["x-upload-ticket"] !== key) return answer(404);
    if (request.headers["tus-resumable"] !== "1.0.0") return answer(412, { "Tus-Version": "1.0.0" });

    if (request.method === "POST" && !part) {
      if (Number(request.headers["upload-length"]) !== upload.size) return answer(413);
      // A repeated POST starts over: bytes of an earlier try would otherwise count as the offset.
      // At the first POST there is no file yet, hence force.
      rmSync(upload.file.path, { force: true });
      return answer(201, { Location: `/tus/${key}/file` });
    }
    if (!part) return answer(405);
    const offset = sizeOf(upload.file.path);
    if (request.method === "HEAD") {
      return answer(200, { "Upload-Offset": String(offset), "Upload-Length": String(upload.size) });
    }
    if (request.method !== "PATCH") return answer(405);
    // Writing goes on at the end of the file whatever the client claims, so a different offset
    // would put the bytes in the wrong place.
    if (Number(request.headers["upload-offset"]) !== offset) return answer(409);
    // What arrives before a broken connection stays, as the protocol wants: the client goes on from there.
    await pipeline(request, createWriteStream(upload.file.path, { flags: "a" }));
    answer(204, { "Upload-Offset": String(sizeOf(upload.file.path)) });
  }

  /** `GET /media/uploads/<id>/<name>`. */
  send(request: IncomingMessage, response: ServerResponse, path: string): boolean {
    // Only the number in the path counts, not the name after it. A path without one gives NaN,
    // which is no key here.
    const file = this.files.get(Number(/^\/media\/uploads\/(\d+)\//.exec(path)?.[1]));
    if (!file) return false;
    sendFile(request, response, file.path, { "content-type": file.upload.contentType });
    return true;
  }

  close(): void {
    rmSync(this.folder, { recursive: true, force: true });
  }

  /**
   * Names the file on disk after the id alone; the client's name goes only into the record and its
   * URL. Nothing is written yet.
   */
  private newFile(filename: string, contentType: string): StoredFile {
    const id = this.nextId++;
    const url = `/media/uploads/${id}/${encoded(filename)}`;
    const upload: Upload = {
      id,
      filename,
      contentType,
      filesize: 0,
      width: null,
      height: null,
      status: "ready",
      url,
    };
    return { path: join(this.folder, String(id)), upload, scope: null };
  }

  /**
   * Fills both maps under the same id; a file in only one of them would be missing either for send
   * or for the sample data.
   */
  private keep(file: StoredFile): void {
    const { id, url, filename, contentType } = file.upload;
    this.files.set(id, file);
    this.asLocalFiles.set(id, { uri: url ?? "", name: filename, type: contentType });
  }
}

/**
 * A file that doesn't exist yet counts as empty, which is the right offset for a video just
 * announced.
 */
function sizeOf(path: string): number {
  return statSync(path, { throwIfNoEntry: false })?.size ?? 0;
}
