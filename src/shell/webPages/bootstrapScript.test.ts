/**
 * @jest-environment jsdom
 * @jest-environment-options {"url": "https://kavro.example/om"}
 */
import { DEFAULT_LOOK } from "@/ui/look";
import { takeOverPattern } from "@/shell/nativeRoutes";
import { parseBridgeMessage } from "./bridge";
import { bootstrapScript } from "./bootstrapScript";
import { goScript, liveLookScript, sessionCookieScript } from "./pageCommands";

/**
 * Only the named fields differ from the defaults, so the stored high contrast stays "0", while a
 * scale of 1.3 becomes a root font size of 130%.
 */
const LARGER = { ...DEFAULT_LOOK, textSize: "larger", scale: 1.3, bold: true } as const;
const SCRIPT = bootstrapScript({
  dockSpace: 60,
  takeOver: takeOverPattern(),
  theme: "dark",
  look: LARGER,
  waitStart: 1234.4,
  userId: 7,
  cookie: "_t=secret; path=/; samesite=lax",
  pushed: true,
});

/**
 * Holds what the parser made of each posted text, so a message that it refuses would show up here
 * as null.
 */
const posted: unknown[] = [];
// oxlint-disable-next-line no-eval -- as a web view does
const run = (script: string): unknown => window.eval(script);
/**
 * Empties the shared list as it reads it, so each check sees only what was posted since the one
 * before.
 */
const taken = () => posted.splice(0);
const pageFetch = jest.fn(async (_input: unknown, _init?: unknown) => ({ ok: true, status: 200 }));

beforeAll(() => {
  // These must be in place before the script runs: it keeps the `window.fetch` that it finds then
  // and passes on to it the requests that it doesn't answer itself.
  Object.assign(window, {
    ReactNativeWebView: { postMessage: (text: string) => posted.push(parseBridgeMessage(text)) },
    fetch: pageFetch,
    Response: class {
      /**
       * Keeps its arguments as fields, so that the test of signing out can read the status that
       * the script gave.
       */
      constructor(
        readonly body: unknown,
        readonly init: { status: number },
      ) {}
    },
  });
  // No user is on record yet, which the script takes for a change of user; the exact comparison of
  // the storage below fails if this entry survives.
  localStorage.setItem("draft", "of the user before");
  run(SCRIPT);
  // A second run in the same document changes nothing.
  run(SCRIPT);
});

test.each([
  ["not json", null],
  ["null", null],
  ["5", null],
  ["{}", null],
  ['{"type":5}', null],
  ['{"type":"other"}', null],
  ['{"type":"close","more":1}', { type: "close", more: 1 }],
  ['{"type":"open"}', null],
  ['{"type":"route","path":"/om","nav":"jump"}', null],
  ['{"type":"menu","id":"1"}', null],
  ['{"type":"menu","id":"1","rect":{"x":0,"y":0,"width":1},"actions":[]}', null],
])("the message %s reads as %j", (text, message) => expect(parseBridgeMessage(text)).toEqual(message));

test("the page learns what the app supports, and reports where it starts", () => {
  // One message despite two runs: the second stops at `__kavroShell`, before it could wrap `fetch`
  // and the history methods again and report each move twice.
  expect(taken()).toEqual([{ type: "route", path: "/om", nav: "load" }]);
  expect({ ...document.documentElement.dataset }).toMatchObject({
    nativeShell: "1",
    nativeMenus: "1",
    nativeCaps: "event-discussion close mitid-banner pin-picker",
    nativeScreen: "pushed",
    nativeDock: "shown",
  });
  expect(document.documentElement.dataset.nativeEmbedded).toBeUndefined();
  expect({ ...localStorage }).toEqual({
    "kavro-theme": "dark",
    "kavro-text-size": "larger",
    "kavro-bold-text": "1",
    "kavro-high-contrast": "0",
    "kavro-app-user": "7",
  });
  expect(document.cookie).toBe("_t=secret");
  // 1234.4 is rounded to a whole number on its way into the script.
  expect(run("__kavroWaitStart")).toBe(1234);
});

test("the dock's rules outlive a page that replaces its head", async () => {
  document.head.replaceChildren();
  // The observer that puts the style back runs as a microtask, queued before this one resumes.
  await Promise.resolve();
  expect(document.head.textContent).toContain("--native-dock-space: 60px");
});

test("moves within the page are reported once each", () => {
  history.pushState(null, "", "/om?a=1");
  // The path equals the one reported last, so this call adds no message.
  history.replaceState(null, "", "/om?a=1");
  history.replaceState(null, "", "/invitationer/abc");
  expect(document.documentElement.dataset.nativeDock).toBe("hidden");
  // Back to `/om`, because the link tests depend on it: a link to the pathname that already shows,
  // such as `/om?x=1`, is left to the page.
  history.pushState(null, "", "/om");
  expect(taken()).toEqual([
    { type: "route", path: "/om?a=1", nav: "push" },
    { type: "route", path: "/invitationer/abc", nav: "replace" },
    { type: "route", path: "/om", nav: "push" },
  ]);
});

test.each([
  ['<a href="/opslag/5?x=1#y"><b>x</b></a>', {}, { type: "open", path: "/opslag/5?x=1#y" }],
  ['<a href="/om?x=1"><b>x</b></a>', {}, null],
  ['<a href="/hjaelp"><b>x</b></a>', {}, null],
  ['<a href="/opslag/5" target="_blank"><b>x</b></a>', {}, null],
  ['<a href="/opslag/5" download><b>x</b></a>', {}, null],
  ['<a href="https://andet.example/opslag/5"><b>x</b></a>', {}, null],
  ['<a href="/opslag/5"><b>x</b></a>', { ctrlKey: true }, null],
])("a click in %s", (html, keys, message) => {
  document.body.innerHTML = html;
  // Keeps the clicks that are left to the page from navigating.
  const stop = jest.fn((event: Event) => event.preventDefault());
  // The script listens on the window in the capture phase, so it comes first; a click that it
  // hands to the app is stopped there and never reaches this listener.
  document.body.addEventListener("click", stop, { once: true });
  document
    .querySelector("b")
    ?.dispatchEvent(new MouseEvent("click", { bubbles: true, cancelable: true, ...keys }));
  expect(taken()).toEqual(message ? [message] : []);
  expect(stop).toHaveBeenCalledTimes(message ? 0 : 1);
  // `once` removes the listener only after a call, so one that a handed-over click never reached
  // would linger into the next case.
  document.body.removeEventListener("click", stop);
});

test("signing out goes to the app, not to the server", async () => {
  // The lower-case method and the query check that the script compares the method in capitals and
  // cuts the path at the question mark.
  const answer = await window.fetch("/api/v1/sessions/current?x", { method: "delete" });
  expect(answer).toMatchObject({ init: { status: 204 } });
  expect(pageFetch).not.toHaveBeenCalled();
  expect(taken()).toEqual([{ type: "logout" }]);
});

test("a deleted account is reported when the server has deleted it", async () => {
  // Only the first request is refused; the PATCH and the last DELETE get the usual 200, and of
  // those only the DELETE may be reported.
  pageFetch.mockResolvedValueOnce({ ok: false, status: 403 });
  await window.fetch("/api/v1/me", { method: "DELETE" });
  await window.fetch("/api/v1/me", { method: "PATCH" });
  expect(taken()).toEqual([]);
  await window.fetch("/api/v1/me", { method: "DELETE" });
  expect(taken()).toEqual([{ type: "accountDeleted" }]);
});

test("a path that begins with two slashes leads to no other host", async () => {
  // The origin is written out because `//om` alone would be resolved as a host named `om`.
  history.pushState(null, "", `${location.origin}//om`);
  run(goScript("//om#os"));
  expect(location.href).toBe("https://kavro.example//om#os");
  // The events of a fragment change arrive in a later task, so the report isn't there yet when the
  // script returns.
  await new Promise((done) => setTimeout(done));
  expect(taken().at(-1)).toEqual({ type: "route", path: "//om#os", nav: "pop" });
});

test("commands", () => {
  const push = jest.fn();
  Object.assign(window, { next: { router: { push } } });
  run(goScript('/s"øg'));
  expect(push).toHaveBeenCalledWith('/s"øg');

  run(liveLookScript(LARGER));
  expect(document.documentElement.style.fontSize).toBe("130%");
  expect(document.documentElement.className).toBe("bold-text");
  run(liveLookScript(DEFAULT_LOOK));
  expect(document.documentElement.style.fontSize).toBe("");
});

test("the session is in place before the page starts anew", () => {
  const done: string[] = [];
  // Logs reads and writes in one list with the navigation, so the comparison checks their order:
  // cookie written, read back, then the page replaced.
  const page = {
    get cookie() {
      done.push("read");
      return "";
    },
    set cookie(text) {
      done.push(text);
    },
  };
  const location = { origin: "https://kavro.example", replace: (address: string) => done.push(address) };
  // The parameters shadow the globals of the same names, so the script works on these objects and
  // leaves the real page alone.
  new Function("location", "document", sessionCookieScript("secret", "/om"))(location, page);
  expect(done).toEqual(["_t=secret; path=/; samesite=lax; secure", "read", "https://kavro.example/om"]);
});

test("a page on another origin gets neither the session nor the bridge", () => {
  const elsewhere = { origin: "https://broker.example", replace: jest.fn() };
  const page = { cookie: "", documentElement: null };
  for (const script of [sessionCookieScript("secret", "/om"), SCRIPT]) {
    new Function("location", "document", script)(elsewhere, page);
  }
  // The bootstrap script writes its cookie where none named `_t` is found, as here, so an empty
  // string shows that the origin check came first.
  expect(page.cookie).toBe("");
  expect(elsewhere.replace).not.toHaveBeenCalled();
  expect(taken()).toEqual([]);
});
