/*
 * Drives sendVideo from start to end against a real HTTP server on this machine that breaks,
 * refuses or cuts requests on order. The phone's file system, its video module and the waiting are
 * replaced, while digesting, announcing and resuming run as they are. A test queues faults on the
 * server, sends a 10 MB file and then compares the requests, the waits and the digest of what
 * arrived. Server, file and announcements are made anew before each test, since the server uses up
 * its faults as it answers.
 */
import { createHash, randomBytes } from "node:crypto";
import { mkdtempSync, readFileSync, rmSync, utimesSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { nativeModule } from "@/platform/nativeModule";
import { patchFile } from "@/platform/files/uploadFiles";
import { sendVideo, type VideoAnnouncement } from "./sendVideo";
import { filesInCache, Paths, sizeless } from "./testing/nodeFileSystem";
import { startTusServer, type TusFault } from "./testing/startTusServer";
import { wait } from "./wait";

// The import of nodeFileSystem above yields this same module, so adding to `sizeless` here changes
// what the upload code sees.
jest.mock("expo-file-system", () => jest.requireActual("./testing/nodeFileSystem"));
jest.mock("@/platform/files/uploadFiles", () => jest.requireActual("@/platform/files/uploadFiles.ts"));
// Retries of up to five seconds pass at once, but setImmediate still gives the sockets a turn. The
// calls keep the milliseconds that were asked for.
jest.mock("./wait", () => ({ wait: jest.fn(() => new Promise((done) => setImmediate(done))) }));

// Each call returns the same device, so a test can prime `toSdrIfHdr` for the code that it runs.
// Null means that there is no copy to send.
jest.mock("@/platform/nativeModule", () => {
  const device = { toSdrIfHdr: jest.fn(async () => null), addListener: () => ({ remove: () => {} }) };
  return { nativeModule: () => device };
});

const MB = 1024 * 1024;
const folder = mkdtempSync(join(tmpdir(), "kavro-videos-"));
const video = { uri: join(folder, "picked"), name: "fællesspisning.mov", type: "video/quicktime" };

let server: Awaited<ReturnType<typeof startTusServer>>;
let announced: VideoAnnouncement[];

beforeEach(async () => {
  server = await startTusServer();
  announced = [];
  writeFileSync(video.uri, randomBytes(10 * MB));
});
afterEach(() => {
  server.close();
  sizeless.clear();
  // Runs after failed and aborted sendings too, so a temporary file left in the cache fails the
  // test that left it.
  expect(filesInCache()).toEqual([]);
});
afterAll(() => {
  rmSync(folder, { recursive: true });
  rmSync(Paths.cache, { recursive: true });
});

/** Announces and sends the video; the ticket holds for so many seconds. */
function send({ signal, onProgress, expiresIn = 3600 }: SendOptions = {}) {
  return sendVideo(video, { signal, onProgress }, async (announcement) => {
    announced.push(announcement);
    const tus = {
      endpoint: server.endpoint,
      headers: { "X-Ticket": "t1" },
      expires: Date.now() / 1000 + expiresIn,
    };
    return { status: 201, body: { data: { tus, upload: { id: 7 } }, meta: {} } };
  });
}

interface SendOptions {
  signal?: AbortSignal;
  onProgress?: (fraction: number) => void;
  expiresIn?: number;
}

function sha1(path: string): string {
  return createHash("sha1").update(readFileSync(path)).digest("hex");
}

function waits(): number[] {
  return jest.mocked(wait).mock.calls.map(([ms]) => ms);
}

it("sends a video whole, piece by piece, although its connection breaks three times", async () => {
  // `keep` counts from where each PATCH begins: 1, then 1 + 3 = 4, then 4 + 2 = 6 MB. The fourth
  // PATCH finds no fault and sends the last 4 MB.
  server.faults.PATCH = [1, 3, 2].map((keep) => ({ keep: keep * MB, ending: "cut" }));
  const progress: number[] = [];
  const answer = await send({ onProgress: (fraction) => progress.push(fraction) });

  expect(answer).toEqual({ status: 201, body: { data: { id: 7 }, meta: {} } });
  expect(announced).toEqual([{ filename: video.name, filesize: 10 * MB, sha1: sha1(video.uri) }]);
  expect(server.held()).toEqual({ offset: 10 * MB, sha1: sha1(video.uri) });
  expect(server.requests).toEqual([
    "POST",
    "PATCH 0",
    ...[1, 4, 6].flatMap((reached) => ["HEAD", `PATCH ${reached * MB}`]),
  ]);
  // Each pass went further than the one before, so the count of failures begins anew.
  expect(waits()).toEqual([1000, 1000, 1000]);
  expect(progress).toEqual([...progress].sort((a, b) => a - b));
  expect(progress.at(-1)).toBe(1);
  // The name needs Buffer: btoa would turn "æ" into one Latin-1 byte instead of its two in UTF-8.
  const metadata = `filetype ${btoa(video.type)},title ${Buffer.from(video.name).toString("base64")}`;
  expect(server.headers[0]).toMatchObject({
    "x-ticket": "t1",
    "tus-resumable": "1.0.0",
    "upload-length": String(10 * MB),
    "upload-metadata": metadata,
  });
});

const cut: TusFault = { keep: 2 * MB, ending: "cut" };
const rest = `PATCH ${2 * MB}`;

// Each row gives the faults, the requests after the first PATCH, and the waits. A lock waits 5000
// without counting as a failure; other failures wait 1000, then 2000. A partly taken PATCH that is
// answered is no failure, so the next pass starts without a wait.
it.each<[string, Record<string, TusFault[]>, string[], number[]]>([
  [
    "the server forgot the upload",
    { PATCH: [cut], HEAD: [{ status: 404 }] },
    ["HEAD", "POST", "PATCH 0"],
    [1000],
  ],
  ["the server is busy", { PATCH: [cut], HEAD: [{ status: 503 }] }, ["HEAD", "HEAD", rest], [1000, 2000]],
  [
    "the server still holds it for the old connection",
    { PATCH: [cut, { status: 423 }], HEAD: Array.from({ length: 4 }, () => ({ status: 423 })) },
    [...Array.from({ length: 5 }, () => "HEAD"), rest, "HEAD", rest],
    [1000, 5000, 5000, 5000, 5000, 5000],
  ],
  ["the server took only a part", { PATCH: [{ keep: 2 * MB, ending: "answer" }] }, ["HEAD", rest], []],
])("goes on when %s", async (_case, faults, requests, waited) => {
  Object.assign(server.faults, faults);
  await send();
  expect(server.requests).toEqual(["POST", "PATCH 0", ...requests]);
  expect(waits()).toEqual(waited);
  expect(server.held().sha1).toBe(sha1(video.uri));
});

// A permanent refusal ends at once. Otherwise the offset stays at 0, so the count never begins
// anew and the third failure is the last, though its wait of 3000 still runs.
it.each<[string, Record<string, TusFault[]>, number[]]>([
  ["tus create 413", { POST: [{ status: 413 }] }, []],
  ["tus patch 400", { PATCH: [{ status: 400 }] }, []],
  ["tus patch 503", { PATCH: Array.from({ length: 3 }, () => ({ status: 503 })) }, [1000, 2000, 3000]],
  [
    "tus patch moved nothing",
    { PATCH: Array.from({ length: 3 }, () => ({ keep: 0, ending: "answer" })) },
    [1000, 2000, 3000],
  ],
])("gives up with %j", async (failure, faults, waited) => {
  Object.assign(server.faults, faults);
  await expect(send()).rejects.toThrow(failure);
  expect(waits()).toEqual(waited);
});

it("leaves it to the server whether a ticket has expired: the phone's clock may be ahead", async () => {
  await send({ expiresIn: -3600 });
  expect(server.held().offset).toBe(10 * MB);
});

it("gives up when another file of the same size has taken the video's place during a break", async () => {
  server.faults.PATCH = [cut];
  jest.mocked(wait).mockImplementationOnce(async () => {
    writeFileSync(video.uri, randomBytes(10 * MB));
    // The size is the same, so the modification time has to differ, however soon the second write
    // follows the first.
    utimesSync(video.uri, 1, 1);
  });
  await expect(send()).rejects.toThrow("the file has changed");
  expect(server.held().offset).toBe(2 * MB);
});

it("leaves nothing behind when it is aborted, whatever it was doing", async () => {
  const digesting = new AbortController();
  await expect(send({ signal: digesting.signal, onProgress: () => digesting.abort() })).rejects.toThrow(
    "afbrudt",
  );
  expect([announced, server.requests]).toEqual([[], []]);

  const sending = new AbortController();
  server.faults.PATCH = [cut];
  // Aborts only once the second PATCH has reached the server, so the abort strikes while bytes are
  // under way. No HEAD may follow it.
  const abortLate = () => {
    if (server.requests.includes(rest)) sending.abort();
  };
  await expect(send({ signal: sending.signal, onProgress: abortLate })).rejects.toThrow("tus patch");
  expect(server.requests).toEqual(["POST", "PATCH 0", "HEAD", rest]);
});

it("takes the size from the open file when the phone doesn't tell it, and refuses an empty one", async () => {
  sizeless.add(video.uri);
  await send();
  expect(announced).toMatchObject([{ filesize: 10 * MB }]);
  expect(server.held().sha1).toBe(sha1(video.uri));

  writeFileSync(video.uri, "");
  await expect(send()).rejects.toThrow("nothing to read");
  expect(announced).toHaveLength(1);
});

it("keeps apart two uploads that go on in the same millisecond", async () => {
  const clock = jest.spyOn(Date, "now").mockReturnValue(0);
  const goOn = () => patchFile({ url: server.endpoint, headers: {}, uri: video.uri, offset: 1 });
  // The server holds 0 bytes and answers 409 to a PATCH that doesn't name that offset, so two 409s
  // show that both requests got through.
  expect(await Promise.all([goOn(), goOn()])).toMatchObject([{ status: 409 }, { status: 409 }]);
  clock.mockRestore();
});

it("sends an HDR video as it is when the server finds its copy too large", async () => {
  const copy = join(folder, "copy.MP4");
  writeFileSync(copy, "copy");
  const device = nativeModule<{ toSdrIfHdr: jest.Mock }>("KavroVideo");
  device?.toSdrIfHdr.mockResolvedValueOnce(copy);
  const progress: number[] = [];
  const names: string[] = [];
  const answer = await sendVideo(
    video,
    { onProgress: (fraction) => progress.push(fraction) },
    async ({ filename }) => {
      names.push(filename);
      // The copy gets 413, which makes sendVideo turn to the original; the 422 for that one is
      // final and comes back as the answer.
      return { status: filename.endsWith("mov") ? 422 : 413, body: null };
    },
  );
  expect(answer.status).toBe(422);
  expect(names).toEqual(["fællesspisning.mp4", "fællesspisning.mov"]);
  // Digesting the copy takes the progress to 0.5 + 0.5 * 0.15 = 0.575. The original then starts
  // again from 0, and its reports are held at 0.575.
  expect(progress).toEqual([...progress].sort((a, b) => a - b));
  // The copy lies outside the cache, so the check after each test wouldn't notice it.
  expect(() => readFileSync(copy)).toThrow("ENOENT");
});
