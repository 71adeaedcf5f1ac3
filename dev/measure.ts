// How quickly the client starts, scrolls and types on a slow phone. `npx tsx dev/measure.ts --help` tells how.
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import path from "node:path";
import { parseArgs } from "node:util";
import { chromium, type Browser, type BrowserContextOptions, type Page } from "playwright-core";
import { fillSignIn } from "../e2e/fillSignIn";
import { isFile, sendFile } from "../local-server/sendFile";
import { startLocalServer, type LocalServer } from "../local-server/startLocalServer";
import { findBrowser } from "../scripts/browser.mjs";
import { manyMembers, manyNotifications, manyRecords } from "./manyRecords";

const USAGE = `npx tsx dev/measure.ts [start] [feed] [thread] [typing] [messages] [notifications] [groups] [members] [options]
  (all of them without a name)
  --cpu 4   how many times slower than this computer   --runs 5   of the start, of which the middle one counts
  --empty FOLDER   an exported Expo app that shows one text, to compare the start with
Measures what was last built: node -e 'import("./scripts/exportClient.mjs").then((m) => m.exportBrowserClient())'`;

const { positionals: wanted, values: options } = parseArgs({
  allowPositionals: true,
  options: {
    cpu: { type: "string", default: "4" },
    runs: { type: "string", default: "5" },
    empty: { type: "string" },
    help: { type: "boolean" },
  },
});

const PHONE: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  locale: "da-DK",
  hasTouch: true,
};
const POSTS = 1000;
const COMMENTS = 500;
const CHARACTERS = 5000;
const MESSAGES = 2000;
const NOTIFICATIONS = 1000;
const GROUPS = 300;
const MEMBERS = 5000;

/**
 * What the measures share. Each opens a context of its own from `signedIn`, so none has to sign in
 * again.
 */
interface Run {
  browser: Browser;
  server: LocalServer;
  /** A browser in which Maja has signed in and seen the feed. */
  signedIn: BrowserContextOptions;
}

/**
 * They run in this order, whatever the order of the names in the command. `messages` and `groups`
 * write records that stay on the shared server, so moving them forward could change what the
 * others measure.
 */
const MEASURES: Record<string, (run: Run) => Promise<string>> = {
  start,
  feed,
  thread,
  typing,
  messages,
  notifications,
  groups,
  members,
};

async function main() {
  if (options.help) return console.log(USAGE);
  const server = await startLocalServer({ client: path.resolve(process.env.CLIENT_FOLDER ?? "dist/web") });
  const browser = await chromium.launch({ executablePath: findBrowser() ?? undefined });
  const run = { browser, server, signedIn: await signIn(browser, server) };
  for (const [name, measure] of Object.entries(MEASURES)) {
    // One at a time, so that measures don't compete for the processor. A name that isn't in the
    // table is passed over.
    if (wanted.length === 0 || wanted.includes(name)) console.log(`${name}: ${await measure(run)}`);
  }
  await browser.close();
  await server.close();
}

/**
 * Runs at full speed and is not part of any measure.
 */
async function signIn(browser: Browser, server: LocalServer): Promise<BrowserContextOptions> {
  const context = await browser.newContext(PHONE);
  const tab = await context.newPage();
  await tab.goto(server.clientUrl);
  await fillSignIn(tab, server.accounts.maja);
  await firstPost(tab).waitFor();
  await tab.getByRole("button", { name: "Forstået" }).click();
  // The feed is saved in the background.
  await tab.waitForTimeout(3000);
  // Takes along the cookies and local storage, and has to be read before the context closes.
  const storageState = await context.storageState();
  await context.close();
  return { ...PHONE, storageState };
}

const firstPost = (tab: Page) => tab.getByRole("article").first();

/** Runs `measure` in a tab of its own, on a slow computer, and gives what it gives. */
async function inSlowTab<Result>(
  { browser, signedIn }: Pick<Run, "browser" | "signedIn">,
  measure: (tab: Page) => Promise<Result>,
): Promise<Result> {
  const context = await browser.newContext(signedIn);
  const tab = await context.newPage();
  // Runs ahead of the page's own scripts at every load, so the window's lists exist and are being
  // filled from the beginning.
  await tab.addInitScript(watchTasks);
  const devTools = await context.newCDPSession(tab);
  // Set before the measure opens an address, so loading is slowed as well as what follows. This
  // goes through the developer tools' protocol, which ties the script to Chromium.
  await devTools.send("Emulation.setCPUThrottlingRate", { rate: Number(options.cpu) });
  const result = await measure(tab);
  await context.close();
  return result;
}

/**
 * With `--runs 5` the pages are loaded six times, and the five after the first count. The empty
 * app is loaded in the same rounds, so both meet the same state of the computer.
 */
async function start(run: Run): Promise<string> {
  const dock: number[] = [];
  const posts: number[] = [];
  const empty: number[] = [];
  const other = options.empty ? await serveFolder(options.empty) : null;
  // The first fills the browser's own caches.
  for (let round = 0; round <= Number(options.runs); round++) {
    const [dockMs = 0, postMs = 0] = await timesToShow(run, run.server.clientUrl, [
      "[role=tab]",
      "[role=article]",
    ]);
    // The empty app is shown without Maja's stored state, which it has no use for.
    const [emptyMs = 0] = other
      ? await timesToShow({ ...run, signedIn: PHONE }, other.url, ["#root [dir=auto]"])
      : [];
    if (round === 0) continue;
    dock.push(dockMs);
    posts.push(postMs);
    empty.push(emptyMs);
  }
  other?.close();
  // A first post after 900 ms against an empty app's 400 ms reads `2.25 times`.
  const ratio = other
    ? `; an empty app ${middle(empty)} ms, so ${(middle(posts) / middle(empty)).toFixed(2)} times`
    : "";
  return `dock after ${middle(dock)} ms, first post after ${middle(posts)} ms${ratio}`;
}

/**
 * How long an address takes until each of these elements shows. The page tells it by itself: whatever is asked of it
 * makes the browser load a script first, which takes longer than some of what is measured.
 */
async function timesToShow(run: Run, url: string, selectors: string[]): Promise<number[]> {
  return inSlowTab(run, async (tab) => {
    await tab.addInitScript(tellWhenShown, selectors);
    // Listening starts before the address is opened; otherwise a quick page could tell its times
    // unheard.
    const told = tab.waitForEvent("console", (message) => message.text().startsWith("shown"));
    await tab.goto(url);
    // `shown 412 655` becomes 412 and 655, in the order of the selectors.
    return (await told).text().split(" ").slice(1).map(Number);
  });
}

/**
 * A path that is no file gets `index.html`, as an app with a single page needs.
 */
async function serveFolder(folder: string) {
  const server = createServer((request, response) => {
    const file = path.join(folder, new URL(request.url ?? "/", "http://localhost").pathname);
    sendFile(request, response, isFile(file) ? file : path.join(folder, "index.html"));
  });
  // Port 0 lets the system pick a free one, which is known only once the server listens.
  await new Promise<void>((listening) => server.listen(0, listening));
  const { port } = server.address() as AddressInfo;
  return { url: `http://localhost:${port}/`, close: () => server.close() };
}

/**
 * Waits for the second page before it measures, so that the scrolling goes through the copies and
 * not just the short first page.
 */
async function feed(run: Run): Promise<string> {
  return inSlowTab(run, async (tab) => {
    await manyRecords(tab, { posts: POSTS, comments: 20 });
    await tab.goto(run.server.clientUrl);
    await firstPost(tab).waitFor();
    // The many come with the second page, near the first one's end.
    const loaded = tab.waitForResponse(/feed\?.*cursor=/);
    await wheel(tab, 120);
    await loaded;
    await tab.waitForTimeout(5000);
    return `${POSTS} posts, ${await scroll(tab)}`;
  });
}

/**
 * The opening time runs until the first reply button shows. The pause after it lets the rest
 * settle before the scrolling is measured.
 */
async function thread(run: Run): Promise<string> {
  return inSlowTab(run, async (tab) => {
    await manyRecords(tab, { posts: 0, comments: COMMENTS });
    const begun = Date.now();
    await tab.goto(`${run.server.clientUrl}/opslag/3000`);
    await tab.getByRole("button", { name: "Svar" }).first().waitFor();
    const opened = Date.now() - begun;
    await tab.waitForTimeout(3000);
    return `${COMMENTS} comments, open after ${opened} ms, ${await scroll(tab)}`;
  });
}

/** As a thumb scrolls through a long list: steadily, and not to its end. */
async function scroll(tab: Page, towards: 1 | -1 = 1): Promise<string> {
  // Forgets the tasks from loading, so only those during the scrolling are told.
  await tab.evaluate(() => void (window.tasks.length = 0));
  // 200 steps of 150 pixels are 30,000 pixels, spread over at least ten seconds.
  await wheel(tab, 200, towards);
  return tasksOf(tab);
}

async function wheel(tab: Page, steps: number, towards: 1 | -1 = 1): Promise<void> {
  // The wheel acts on what lies under the pointer, so it is first put in the middle of the phone's
  // width.
  await tab.mouse.move(195, 500);
  for (let step = 0; step < steps; step++) {
    await tab.mouse.wheel(0, 150 * towards);
    await tab.waitForTimeout(50);
  }
}

async function typing(run: Run): Promise<string> {
  return inSlowTab(run, async (tab) => {
    await tab.goto(`${run.server.clientUrl}/skriv?slug=faelleshaven`);
    const field = tab.getByRole("textbox").last();
    // The sentence has 21 characters and `repeat` drops the fraction: 5000 / 21 gives 238 times,
    // or 4998 characters. They go in at once, as only the typing after them is measured.
    await field.fill("Vi mødes ved skuret. ".repeat(CHARACTERS / 21));
    await tab.waitForTimeout(2000);
    // Both lists are emptied after the pause, so the filling doesn't count.
    await tab.evaluate(() => void (window.tasks.length = window.keys.length = 0));
    await field.pressSequentially(" og så går vi i gang med arbejdet", { delay: 120 });
    // The browser doesn't report what takes less than a frame.
    const key = middle(await tab.evaluate(() => window.keys)) || "under 16";
    return `in ${CHARACTERS} characters, a key shows after ${key} ms, ${await tasksOf(tab)}`;
  });
}

/**
 * The messages are written before the tab opens, so the conversation already has its full length
 * when it is first loaded.
 */
async function messages(run: Run): Promise<string> {
  post(run, "/conversations/12/messages", MESSAGES, (number) => ({
    bodyMarkdown: `${number}. Vi ses ved skuret.`,
  }));
  return inSlowTab(run, async (tab) => {
    await tab.goto(`${run.server.clientUrl}/beskeder`);
    const conversation = tab.getByRole("button", { name: /Planteudvalget/ }).first();
    await conversation.waitFor();
    await tab.waitForTimeout(3000);
    const begun = Date.now();
    await conversation.click();
    // The numbering starts at 1, so the text with the highest number is the newest message. Once
    // it shows, the conversation is open at its end, which is why the scrolling then goes upwards.
    await tab.getByText(`${MESSAGES}. Vi ses`).last().waitFor();
    const opened = Date.now() - begun;
    await tab.waitForTimeout(3000);
    return `${MESSAGES} messages, open after ${opened} ms, ${await scroll(tab, -1)}`;
  });
}

async function notifications(run: Run): Promise<string> {
  return inSlowTab(run, async (tab) => {
    await manyNotifications(tab, NOTIFICATIONS);
    await tab.goto(`${run.server.clientUrl}/notifikationer`);
    await tab.getByRole("link").first().waitFor();
    await tab.waitForTimeout(5000);
    return `${NOTIFICATIONS} notifications, ${await scroll(tab)}`;
  });
}

async function groups(run: Run): Promise<string> {
  post(run, "/groups", GROUPS, (number) => ({ name: `Gruppe ${number}` }));
  return inSlowTab(run, async (tab) => {
    await tab.goto(`${run.server.clientUrl}/grupper`);
    await tab.getByRole("button", { name: "Ændr rækkefølgen" }).click();
    const row = await tab
      .getByRole("button", { name: /^Flyt / })
      .nth(2)
      .boundingBox();
    await tab.waitForTimeout(3000);
    await tab.evaluate(() => void (window.tasks.length = 0));
    // The handle is taken to lie 24 pixels right of the button, level with its middle: a button at
    // 16, 200 that measures 300 by 56 gives 340, 228. A change to the row's layout has to be
    // followed here.
    const handle = row ? { x: row.x + row.width + 24, y: row.y + row.height / 2 } : { x: 0, y: 0 };
    await tab.mouse.move(handle.x, handle.y);
    await tab.mouse.down();
    // Sixty small moves make a drag that the list has to follow; a single jump would give it
    // little to do. The seven in the result is fixed text that goes with these 400 pixels.
    await tab.mouse.move(handle.x, handle.y + 400, { steps: 60 });
    await tab.mouse.up();
    await tab.waitForTimeout(1000);
    return `one of ${GROUPS} is dragged past seven others, ${await tasksOf(tab)}`;
  });
}

async function members(run: Run): Promise<string> {
  return inSlowTab(run, async (tab) => {
    await manyMembers(tab, MEMBERS);
    const begun = Date.now();
    await tab.goto(`${run.server.clientUrl}/grupper/faelleshaven/admin/medlemmer`);
    await tab
      .getByRole("button", { name: /^Henrik/ })
      .first()
      .waitFor();
    const opened = Date.now() - begun;
    await tab.waitForTimeout(3000);
    const scrolled = await scroll(tab);
    // Ten steps more than `scroll` went down, so the list is at its top again, where the search
    // field is.
    await wheel(tab, 210, -1);
    await tab.waitForTimeout(1000);
    // The result of the scrolling is already in `scrolled`, so the list can be emptied for the
    // search.
    await tab.evaluate(() => void (window.tasks.length = 0));
    await tab.getByRole("textbox").pressSequentially("amina", { delay: 120 });
    await tab.waitForTimeout(2000);
    return `${MEMBERS} members, open after ${opened} ms, scrolling ${scrolled}, searching ${await tasksOf(tab)}`;
  });
}

/** Lets Maja write something many times. */
function post(
  { server }: Run,
  to: string,
  times: number,
  body: (number: number) => Record<string, unknown>,
): void {
  for (let number = 1; number <= times; number++) {
    // Goes straight to the demo behind the account, without a request over the network, which
    // keeps thousands of records quick to make.
    server.accounts.maja.demo.handle({ method: "POST", path: to, query: {}, body: body(number) });
  }
}

declare global {
  interface Window {
    /** The lengths of what has held up the page, in milliseconds. */
    tasks: number[];
    /** How long each press of a key took to show, in milliseconds. */
    keys: number[];
  }
}

/**
 * Is sent to the page as text, so it can use only its argument and what a browser offers, nothing
 * else from this module.
 */
function tellWhenShown(selectors: string[]): void {
  const times: number[] = [];
  const watch = setInterval(() => {
    selectors.forEach((selector, index) => {
      // Keeps the first time an element is seen, counted from the start of the navigation and
      // exact to about the 10 ms between looks.
      if (document.querySelector(selector)) times[index] ??= Math.round(performance.now());
    });
    // Counts the filled places. The array's length would be 2 as soon as the second element
    // showed, even if the first were still missing.
    if (Object.keys(times).length < selectors.length) return;
    clearInterval(watch);
    console.log("shown", ...times);
  }, 10);
}

/**
 * Also runs inside the page and has to stand by itself. The browser reports a task as long from 50
 * ms, which is where the limit in `tasksOf` comes from.
 */
function watchTasks(): void {
  window.tasks = [];
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) window.tasks.push(duration);
  }).observe({ entryTypes: ["longtask"] });
  window.keys = [];
  const presses = { type: "event", durationThreshold: 16 };
  new PerformanceObserver((list) => {
    // One press causes several events; counting just `keydown` gives one entry for each key. The
    // duration reaches to the next paint.
    for (const { name, duration } of list.getEntries()) if (name === "keydown") window.keys.push(duration);
  }).observe(presses);
}

async function tasksOf(tab: Page): Promise<string> {
  const tasks = await tab.evaluate(() => window.tasks);
  // Without this, the largest of no values would be minus infinity.
  if (tasks.length === 0) return "no task over 50 ms";
  return `${tasks.length} tasks over 50 ms, the longest ${Math.round(Math.max(...tasks))} ms, the middle one ${middle(tasks)} ms`;
}

/**
 * Sorts a copy, by number and not as text. An even count gives the upper of the two in the middle:
 * 10, 20, 30, 40 gives 30. An empty list gives 0, which `typing` turns into `under 16`.
 */
function middle(values: number[]): number {
  return Math.round([...values].sort((a, b) => a - b)[values.length >> 1] ?? 0);
}

void main();
