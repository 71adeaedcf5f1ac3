/*
 * Runs the client's API code in a browser page without the app's screens, against the local
 * server, while the connection is slowed, cut or robbed of an answer. The code is bundled once
 * when the tests load, put into an empty page by `open`, and called from there through
 * `page.evaluate`. The upload tests then compare the bytes on the server's disk with the random
 * ones that were sent, and expect no second file beside them.
 */
import { createHash, randomBytes } from "node:crypto";
import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Page } from "@playwright/test";
import { buildSync } from "esbuild";
import type { LocalServer } from "../local-server/startLocalServer";
import { expect, loseAnswers, test } from "./client";

/**
 * This is only a type here. The value exists in the page, where the added script makes it global,
 * so it can be used only inside functions that are handed to `evaluate`.
 */
declare const client: typeof import("./apiInPage");

/**
 * The bundle stays in memory, and files ending in .web.ts win over plain .ts ones, as the code
 * runs in a browser. A browser has no `process`, so what is read from its environment is filled in
 * here. The manifest is a string that holds JSON, hence its two layers of quotes.
 */
const { outputFiles } = buildSync({
  entryPoints: [join(__dirname, "apiInPage.ts")],
  bundle: true,
  write: false,
  globalName: "client",
  resolveExtensions: [".web.ts", ".ts", ".js"],
  define: { "process.env": "{}", "process.env.APP_MANIFEST": JSON.stringify('{"extra":{}}') },
});

const MB = 1024 * 1024;

/** Opens an empty page on the server's address that has the client's way to it, and returns a session's token. */
async function open(page: Page, { url, accounts }: LocalServer): Promise<string> {
  // The empty inline icon keeps the browser from asking the server for one. The input is where
  // `upload` puts its file.
  const body = '<link rel="icon" href="data:,"><input type="file">';
  await page.route(`${url}/`, (route) => route.fulfill({ contentType: "text/html", body }));
  await page.goto(url);
  await page.addScriptTag({ content: outputFiles[0]?.text });
  return accounts.signIn(accounts.maja);
}

/** Uploads a file to a group, and returns what was told of the progress. */
async function upload(page: Page, token: string, file: { name: string; mimeType: string; buffer: Buffer }) {
  await page.locator("input").setInputFiles(file);
  // This function runs in the page and sees no variables from out here, so the token goes in as an
  // argument and the progress comes back as the result.
  return page.evaluate(async (session) => {
    const progress: number[] = [];
    await client.signedIn(session).uploadToGroup(71, client.picked(), (done) => progress.push(done));
    return progress;
  }, token);
}

/** All that the server holds, as it was told of it and as it stands on its disk. */
function stored({ uploads }: LocalServer) {
  return [...uploads.files.values()].map(({ upload: { filename }, scope, path }) => ({
    filename,
    scope,
    bytes: readFileSync(path),
  }));
}

test("a picture arrives whole and tells how far it is", async ({ page, server }) => {
  const token = await open(page, server);
  const network = await page.context().newCDPSession(page);
  // Minus one means no limit. Only the way up is slowed: at 2 MB a second the picture of 2 MB
  // takes about a second, long enough for a report before the end.
  const unlimited = { offline: false, latency: 0, downloadThroughput: -1 };
  await network.send("Network.emulateNetworkConditions", { ...unlimited, uploadThroughput: 2 * MB });

  const buffer = randomBytes(2 * MB);
  const progress = await upload(page, token, { name: "æbler.jpg", mimeType: "image/jpeg", buffer });
  const [file, ...others] = stored(server);
  expect(others).toEqual([]);
  expect(file).toMatchObject({ filename: "æbler.jpg", scope: { type: "group", id: 71 } });
  expect(file?.bytes.equals(buffer)).toBe(true);
  expect(progress[0]).toBeLessThan(1);
  expect(progress.at(-1)).toBe(1);
});

test("a video goes on where its connection broke, three times over, and arrives once", async ({
  page,
  server,
}) => {
  const token = await open(page, server);
  server.faults.add({ method: "PATCH", path: /^\/tus\//, cut: 2 * MB, times: 3 });
  const offsets: number[] = [];
  page.on("request", (request) => {
    // The header says from which byte a request goes on, so the list shows whether the upload
    // resumed or began again.
    if (request.method() === "PATCH") offsets.push(Number(request.headers()["upload-offset"]));
  });

  const buffer = randomBytes(16 * MB);
  const progress = await upload(page, token, { name: "fest.mp4", mimeType: "video/mp4", buffer });
  const announced = server.received.filter(({ path }) => path === "/uploads/video").map(({ body }) => body);
  const sha1 = createHash("sha1").update(buffer).digest("hex");
  // The list must match in length too, so the video is announced just once, with the hash of the
  // whole file, however often the connection breaks.
  expect(announced).toMatchObject([{ sha1, filesize: buffer.length }]);
  const [file, ...others] = stored(server);
  expect(others).toEqual([]);
  expect(file?.bytes.equals(buffer)).toBe(true);
  // The browser itself tries again after some breaks, so not every one is seen here.
  expect(offsets[0]).toBe(0);
  expect(offsets.at(-1)).toBeGreaterThan(0);
  // Progress must never step back after a break. The copy is needed because `sort` would reorder
  // the list itself, which would then equal anything made from it.
  expect(progress).toEqual([...progress].sort((a, b) => a - b));
});

test("a message whose answer was lost is sent again and stands there once", async ({ page, server }) => {
  const token = await open(page, server);
  await loseAnswers(page, "**/messages", 1);

  const { lost, sent, messages } = await page.evaluate(async (session) => {
    const api = client.signedIn(session);
    const id = (await api.conversations()).data?.[0]?.id ?? 0;
    // Both tries carry the same last argument, which marks them as one message. The text alone
    // couldn't tell a repeat from a second message that says the same.
    const send = () => api.send(id, "Kun én gang", null, [], "send-1");
    return {
      lost: await send().catch(String),
      sent: (await send()).data.id,
      messages: (await api.messages(id)).data,
    };
  }, token);
  expect(lost).toBe("ApiError: API 0");
  const copies = messages?.filter(({ bodyMarkdown }) => bodyMarkdown === "Kun én gang");
  // One copy, under the id that the second try was given: the repeat was answered with the message
  // that stood there already.
  expect(copies?.map(({ id }) => id)).toEqual([sent]);
});
