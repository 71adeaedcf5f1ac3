/** @jest-environment jsdom */
import { createServer, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import { buffer } from "node:stream/consumers";
import { addBrowserFile } from "./browserFiles";
import { uploadForm } from "./formUpload";
import { patchFile } from "./uploadFiles";

// The blob added in `beforeAll` is stored under this address, which is how `file.uri` finds it.
URL.createObjectURL = () => "blob:picked";

/** A browser without a window tells nothing of what it has sent: here each request is half sent at once. */
const { send } = XMLHttpRequest.prototype;
// The event is dispatched inside `send`, before it returns, so progress is told before any answer
// can come.
XMLHttpRequest.prototype.send = function sendHalf(body) {
  send.call(this, body);
  this.upload.dispatchEvent(new ProgressEvent("progress", { lengthComputable: true, loaded: 5, total: 10 }));
};

let received: { headers: IncomingMessage["headers"]; body: Buffer }[] = [];
const server = createServer(async (request, response) => {
  // Drops the connection without an answer, for the test of the network error.
  if (request.url === "/cut") return request.socket.destroy();
  const names = "X-Kavro-Client, Content-Type, Upload-Offset";
  response.setHeader("Access-Control-Allow-Origin", "*");
  response.setHeader("Access-Control-Allow-Methods", "POST, PATCH");
  response.setHeader("Access-Control-Allow-Headers", names);
  // The page and the server have different origins: without this header the page couldn't read
  // `Upload-Offset` from the answer.
  response.setHeader("Access-Control-Expose-Headers", names);
  response.setHeader("Upload-Offset", "3000000");
  // Preflights are answered before anything is recorded, so `received` holds just the real
  // requests.
  if (request.method === "OPTIONS") return response.end();
  received.push({ headers: request.headers, body: await buffer(request) });
  response.writeHead(201).end('{"data":{}}');
});
let url: string;

beforeAll(async () => {
  // Port 0 lets the system choose a free one, which is then read from `address()`.
  await new Promise<void>((listening) => server.listen(0, "127.0.0.1", listening));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  // "æ" takes two bytes in UTF-8, so this file has 3,000,000 bytes.
  addBrowserFile(new Blob(["æ".repeat(1_500_000)]));
});
// Lets each test find its own request at `received[0]`.
beforeEach(() => (received = []));
afterAll(() => server.close());

const file = { uri: "blob:picked", name: "æbler.txt", type: "text/plain" };

it("posts a picked file as a form and tells how far it is", async () => {
  const progress: number[] = [];
  const answer = await uploadForm({
    url,
    headers: { "X-Kavro-Client": "test" },
    file,
    fields: { scope: '{"type":"avatar"}' },
    onProgress: (fraction) => progress.push(fraction),
  });
  expect([answer.status, answer.text]).toEqual([201, '{"data":{}}']);
  // 5 of 10 bytes, from the event that `sendHalf` dispatches.
  expect(progress[0]).toBe(0.5);

  const [form] = received;
  expect(form?.headers["x-kavro-client"]).toBe("test");
  const text = form?.body.toString() ?? "";
  expect(text).toMatch(/name="file"; filename="æbler.txt"\r\nContent-Type: text\/plain\r\n\r\næææ/);
  // The file's last letter, a boundary line, then the scope: the file goes first.
  expect(text).toMatch(/æ\r\n.*\r\n.*name="scope"\r\n\r\n{"type":"avatar"}\r\n/);
});

it("patches with the rest of a file", async () => {
  const sent: number[] = [];
  const headers = { "Upload-Offset": "2999990", "Content-Type": "application/offset+octet-stream" };
  const onProgress = (bytes: number) => sent.push(bytes);
  const answer = await patchFile({ url, headers, uri: file.uri, offset: 2_999_990, onProgress });
  expect([answer.status, answer.header("upload-offset")]).toEqual([201, "3000000"]);
  expect(received[0]?.headers["content-type"]).toBe("application/offset+octet-stream");
  // From byte 2,999,990 of 3,000,000 there are 10 left, which is five letters; an odd offset would
  // cut one in half.
  expect(received[0]?.body.toString()).toBe("æ".repeat(5));
  // Here progress is a count of bytes in this request, without the offset, and not a fraction.
  expect(sent[0]).toBe(5);
});

it("raises when it is aborted and when no answer comes", async () => {
  const abort = new AbortController();
  const upload = { url, headers: {}, file, fields: {} };
  await expect(
    uploadForm({ ...upload, signal: abort.signal, onProgress: () => abort.abort() }),
  ).rejects.toThrow("aborted");
  // The same signal again, which is aborted before this upload begins.
  await expect(uploadForm({ ...upload, signal: abort.signal })).rejects.toThrow("aborted");
  // jsdom also reports a failed request on the console.
  jest.spyOn(console, "error").mockImplementation();
  await expect(uploadForm({ ...upload, url: `${url}cut` })).rejects.toThrow("network error");
});
