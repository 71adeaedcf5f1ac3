/*
 * Drives the shell's navigation without a screen, in two layers. The table compares the steps that
 * `openingSteps` chooses for a request and a place. The tests after it run a real `ShellNavigator`
 * over a router that only writes down its calls, and cover what it keeps between them: the waiting
 * request, the last push, the tab to return to. There, `moved` must name a route under "(tabs)"
 * before a screen can open.
 */
import { openInBrowser } from "@/platform/pages/browser";
import { KAVRO_URL } from "@/session/config";
import { takeLoginLinks } from "./links";
import { openingSteps, type ShellPlace } from "./openingSteps";
import type { StackTab } from "./paths";
import { ShellNavigator } from "./ShellNavigator";

// Has to return a promise, as `open` calls `catch` on the result.
jest.mock("@/platform/pages/browser", () => ({ openInBrowser: jest.fn(async () => {}) }));

const at = (tab: StackTab | null, ...alsoBuilt: StackTab[]): ShellPlace => ({
  tab,
  inMessages: tab === null,
  builtTabs: new Set(tab ? [tab, ...alsoBuilt] : alsoBuilt),
  ownProfile: "/profil/7",
});
const short = (steps: ReturnType<typeof openingSteps>) =>
  steps.map((step) =>
    "href" in step ? `${step.do} ${step.href}${step.withAnchor ? " +root" : ""}` : `${step.do} ${step.tab}`,
  );

// A root page is reached in two ways: "profil" is already built, so it is shown and then taken
// back to its root, while "notifikationer" isn't and is navigated to. /profil/7 counts as a root
// page because it equals `ownProfile`, even with `webOnly`.
test.each<[string, Parameters<typeof openingSteps>[0], ShellPlace, string[]]>([
  ["the shown tab's root page", { path: "/feed?a=1" }, at("feed"), ["dismissTo /(tabs)/(feed)/feed?a=1"]],
  [
    "another tab's root page",
    { path: "/profil/7", webOnly: true },
    at("feed", "profil"),
    ["showTab profil", "dismissTo /(tabs)/(profil)/profil"],
  ],
  [
    "a root page never shown",
    { path: "/notifikationer" },
    at("feed"),
    ["navigate /(tabs)/(notifikationer)/notifikationer"],
  ],
  ["a post where the user is", { path: "/opslag/3" }, at("grupper"), ["push /(tabs)/(grupper)/opslag/3"]],
  [
    "a post in the messages tab",
    { path: "/grupper/haven/opslag/3" },
    at(null, "feed"),
    ["push /beskeder/grupper/haven/opslag/3"],
  ],
  [
    "a group from the messages tab",
    { path: "/grupper/haven" },
    at(null, "feed"),
    ["push /(tabs)/(grupper)/grupper/haven +root"],
  ],
  [
    "a push tap for a post, in the messages tab",
    { path: "/opslag/3", tab: "notifikationer" },
    at(null, "notifikationer"),
    ["showTab notifikationer", "push /(tabs)/(notifikationer)/opslag/3"],
  ],
  [
    "a conversation",
    { path: "/beskeder/3" },
    at("begivenheder"),
    ["rememberOpener begivenheder", "navigate /beskeder/3 +root"],
  ],
  ["a conversation from the inbox", { path: "/beskeder/3" }, at(null), ["navigate /beskeder/3 +root"]],
  [
    "a server page",
    { path: "/opslag/3", webOnly: true },
    at("feed"),
    ["push /(tabs)/(feed)/web?path=%2Fopslag%2F3"],
  ],
])("%s", (_, request, place, steps) => expect(short(openingSteps(request, place))).toEqual(steps));

function navigator(now?: () => number) {
  const done: string[] = [];
  const router = {
    push: (href: string) => done.push(`push ${href}`),
    navigate: (href: string) => done.push(`navigate ${href}`),
    dismissTo: (href: string) => done.push(`dismissTo ${href}`),
  };
  const shell = new ShellNavigator(router, now);
  shell.takeMitidStarts((path) => done.push(`mitid ${path}`));
  return { shell, done };
}

// /opslag/3 replaces /velkommen before the tabs show. "skriv" covers them again, so /opslag/4
// waits for the next `moved`; the last `moved` opens nothing, as the waiting request was already
// cleared.
test("while something covers the tabs, only the newest request waits", () => {
  const { shell, done } = navigator();
  shell.openPath("/velkommen");
  shell.openPath("/opslag/3");
  expect(done).toEqual([]);
  shell.moved(["(tabs)", "(feed)", "feed"]);
  shell.moved(["skriv"]);
  shell.openPath("/opslag/4");
  shell.moved(["(tabs)", "(feed)", "opslag", "[id]"]);
  shell.moved(["(tabs)", "(feed)", "feed"]);
  expect(done).toEqual(["push /(tabs)/(feed)/opslag/3", "push /(tabs)/(feed)/opslag/4"]);
});

test("a double tap opens one screen", () => {
  let now = 1000;
  const { shell, done } = navigator(() => now);
  shell.moved(["(tabs)", "(feed)", "feed"]);
  shell.openPath("/opslag/3");
  // At 1200 the second /opslag/3 comes 200 ms after the first, under `DOUBLE_TAP_MS`, and is
  // dropped. /opslag/4 differs from the last push and passes at once; its repeat at 2200 is late
  // enough to pass too.
  now += 200;
  shell.openPath("/opslag/3");
  shell.openPath("/opslag/4");
  now += 1000;
  shell.openPath("/opslag/4");
  expect(done.map((step) => step.slice(-1))).toEqual(["3", "4", "4"]);
});

test("the messages tab returns once to the tab that opened it", () => {
  const { shell, done } = navigator();
  shell.registerStack("begivenheder", () => done.push("show begivenheder"));
  shell.moved(["(tabs)", "(begivenheder)", "begivenheder"]);
  expect(shell.returnToOpener()).toBe(false);
  shell.openPath("/beskeder/3");
  shell.moved(["(tabs)", "beskeder", "[id]"]);
  // Asked from the messages tab itself, so no new opener is remembered and "begivenheder" stays
  // the one to return to.
  shell.openPath("/beskeder/4");
  done.length = 0;
  expect(shell.returnToOpener()).toBe(true);
  expect(done).toEqual(["show begivenheder"]);
  expect(shell.returnToOpener()).toBe(false);
});

test("a link to the identity check starts it, without a screen", () => {
  const { shell, done } = navigator();
  shell.moved(["(tabs)", "(feed)", "feed"]);
  shell.openPath("/verificer?return=/profil/7");
  // The path alone decides, not `webOnly`: with web=1 the same address is no start, and opens as a
  // server page.
  shell.openWeb("/verificer?web=1");
  expect(done).toEqual([
    "mitid /verificer?return=/profil/7",
    "push /(tabs)/(feed)/web?path=%2Fverificer%3Fweb%3D1",
  ]);
});

test("a login link is handed over as one from outside, and never opens as a page", () => {
  const { shell, done } = navigator();
  const stop = takeLoginLinks((token) => done.push(`login ${token}`));
  // Sent before any `moved`: login links are looked for ahead of the check for the tabs, so this
  // one doesn't wait.
  shell.openPath("/adgang/early");
  shell.moved(["(tabs)", "(feed)", "feed"]);
  shell.openWeb("/om/../adgang/late");
  stop();
  expect(done).toEqual(["login early", "login late"]);
});

test("a file opens in the browser at once, and on no other host", () => {
  const { shell, done } = navigator();
  // Resolved as a URL, the two slashes would make "media" the host; put behind `KAVRO_URL`, they
  // stay part of the path.
  shell.openPath("//media/fest.html");
  shell.moved(["(tabs)", "(feed)", "feed"]);
  // %6D is an encoded "m": the path is recognised all the same, and handed on as it was written.
  shell.openWeb("/%6Dedia/fest.html");
  expect(jest.mocked(openInBrowser).mock.calls).toEqual([
    [`${KAVRO_URL}//media/fest.html`],
    [`${KAVRO_URL}/%6Dedia/fest.html`],
  ]);
  expect(done).toEqual([]);
});
