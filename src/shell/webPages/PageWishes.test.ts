/*
 * Sends bridge messages to `PageWishes` and compares the ordered record of what it then asks of
 * the shell and of the web view. `shell()` makes the services and the views, which write to that
 * record, and `route` reports where a page has gone. What `PageWishes` remembers hangs on the
 * screen's id, and a view has the id "view" unless told otherwise: several `view()` calls within a
 * test stand for the same screen. The clock is passed in and stands at 0 unless a test moves it.
 */
import type { ShellView } from "@/shell/useShell";
import type { BridgeMessage, PageMove } from "./bridge";
import { PageWishes } from "./PageWishes";

/** A shell that writes down what happens, in its order. */
function shell({ token = "secret" as string | null, now = (): number => 0 } = {}) {
  // One list for services and views alike, so that a test also sees whether the page was put back
  // before the new screen opened.
  const done: string[] = [];
  const pages = new PageWishes(
    {
      open: ({ path, tab }) => done.push(`open ${path} in ${tab}`),
      token: () => token,
      ownProfile: () => "/profil/7",
      signOut: (notice) => done.push(`signOut ${notice}`),
      accountDeleted: () => done.push("accountDeleted"),
      startMitid: ({ path }) => done.push(`mitid ${path}`),
    },
    now,
  );
  const view = (
    start: string,
    { id = "view", canGoBack = false, inSight = true, pop = true } = {},
  ): ShellView => ({
    id,
    tab: "grupper",
    start,
    inSight,
    view: {
      go: (path) => done.push(`go ${path}`),
      replace: (path) => done.push(`replace ${path}`),
      historyBack: () => done.push("historyBack"),
      // `push` returns the new length, so a view that can go back notes it and answers true. One
      // that can't answers false and notes nothing, which makes `PageWishes` fall back on
      // `replace`.
      goBack: () => canGoBack && done.push("goBack") > 0,
      reload: () => done.push("reload"),
      inject: () => done.push("inject"),
      menuSelect: () => {},
    },
    ...(pop && { pop: () => done.push("pop") }),
  });
  const route = (from: ShellView, path: string, nav: PageMove) =>
    pages.receive(from, { type: "route", path, nav });
  return { pages, done, view, route };
}

test.each<[string, BridgeMessage, string[]]>([
  ["the identity check", { type: "open", path: "/verificer" }, ["mitid /verificer"]],
  ["a native screen", { type: "open", path: "/opslag/3" }, ["open /opslag/3 in grupper"]],
  ["a login link", { type: "open", path: "/adgang/hemmelig" }, ["open /adgang/hemmelig in grupper"]],
  ["a root page", { type: "open", path: "/profil/7" }, ["open /profil/7 in grupper"]],
  ["the page's own path", { type: "open", path: "/om?a=1" }, ["go /om?a=1"]],
  ["a page without a screen", { type: "open", path: "/hjaelp" }, ["go /hjaelp"]],
  ["its end", { type: "close" }, ["pop"]],
  ["a sign-out", { type: "logout" }, ["signOut undefined"]],
  ["a deleted account", { type: "accountDeleted" }, ["accountDeleted"]],
  ["a pin", { type: "pin" }, []],
])("a page asks for %s", (_, message, expected) => {
  // A new shell for each row: a sign-out is remembered and would change how later messages are
  // taken.
  const { pages, done, view } = shell();
  pages.receive(view("/om"), message);
  expect(done).toEqual(expected);
});

test("a page that a redirect leads to a native path gives way to its screen", () => {
  const { done, view, route } = shell();
  // Nothing is remembered yet for this screen, so there is no page of its own to put back, and the
  // screen itself is popped.
  route(view("/om"), "/opslag/3", "load");
  expect(done).toEqual(["pop", "open /opslag/3 in grupper"]);
});

test.each<[PageMove, boolean, string]>([
  ["push", true, "historyBack"],
  ["replace", true, "replace /om/os"],
  ["load", true, "goBack"],
  ["load", false, "replace /om/os"],
])(
  "a page that has moved within itself is put back first: %s, can go back: %s",
  (nav, canGoBack, putBack) => {
    const { pages, done, view, route } = shell();
    const from = view("/om", { canGoBack });
    route(from, "/om", "load");
    // Still belongs to this screen, so it becomes the path that `replace` puts back, instead of
    // the start "/om".
    route(from, "/om/os", "push");
    expect(pages.paths().get("view")).toBe("/om/os");
    route(from, "/opslag/3", nav);
    expect(done).toEqual([putBack, "open /opslag/3 in grupper"]);
  },
);

test("a page that leads on again by itself is closed; what its user may have pressed opens", () => {
  let now = 0;
  const { done, view, route } = shell({ now: () => now });
  const goesOn = (options = {}, move: PageMove = "load") => {
    done.length = 0;
    // Each call comes 500 ms after the last, which is too long for a double tap.
    now += 500;
    route(view("/om", options), "/opslag/3", move);
    return done;
  };
  const opens = "open /opslag/3 in grupper";
  route(view("/om"), "/om", "load");
  expect(goesOn()).toEqual(["replace /om", opens]);
  // One that is still on its way back tidies its address.
  expect(goesOn({ inSight: false }, "replace")).toEqual([]);
  // Sent back from the same path before and now out of sight: nobody can have pressed anything, so
  // the screen goes.
  expect(goesOn({ inSight: false })).toEqual(["pop"]);
  // The root of a tab has no `pop`, so it just stays, and nothing opens.
  expect(goesOn({ inSight: false, pop: false })).toEqual([]);
  expect(goesOn({}, "push")).toEqual(["historyBack", opens]);
  // With the 500 that `goesOn` adds, the next call comes 200 ms after the last one, soon enough to
  // count as a double tap.
  now -= 300;
  // The second tap of a double tap: the shell opens no screen twice.
  expect(goesOn({ inSight: false }, "push")).toEqual(["historyBack", opens]);
});

test("whoever comes back from the group to an accepted invitation isn't led there again", () => {
  let now = 0;
  const { done, view, route } = shell({ now: () => now });
  const invitation = view("/invitationer/abc");
  const opens = "open /grupper/haven in grupper";
  route(invitation, "/invitationer/abc", "load");
  route(invitation, "/grupper/haven", "push");
  // Coming back by "pop" keeps the note of where the page was sent back from; only a "load" in
  // sight deletes it. That is why the same way into the group closes the screen a minute later.
  route(invitation, "/invitationer/abc", "pop");
  now += 60_000;
  route(invitation, "/grupper/haven", "load");
  // `splice(0)` also empties the record, so the last check sees only what follows.
  expect(done.splice(0)).toEqual(["historyBack", opens, "pop"]);

  // Where it stands there as before, it can be pressed.
  route(invitation, "/invitationer/abc", "load");
  // The load before has deleted the note, so this counts as a first time and opens the group
  // again.
  route(invitation, "/grupper/haven", "load");
  expect(done).toEqual(["replace /invitationer/abc", opens]);
});

test("a page that the root of a tab leads to gets a screen of its own", () => {
  const { done, view, route } = shell();
  // Without `pop` a view stands for the root of a tab, which keeps no page but its own.
  const root = view("/profil", { pop: false, canGoBack: true });
  route(root, "/profil", "load");
  route(root, "/om", "load");
  expect(done).toEqual(["goBack", "open /om in grupper"]);
});

test("a page stays where its path and its screen are the same by another name", () => {
  const { done, view, route } = shell();
  route(view("/opslag/3"), "/grupper/haven/opslag/3?kommentar=1", "load");
  // "/profil/7" is the user's own profile here, so both paths name the root of the same tab.
  route(view("/profil", { pop: false }), "/profil/7", "load");
  expect(done).toEqual([]);
});

test("a lost login is repaired once in each view, then the session ends", () => {
  const { done, view, route } = shell();
  route(view("/om"), "/login?next=/om", "load");
  route(view("/hjaelp", { id: "other" }), "/login", "load");
  // The same screen as in the first call, with no good page in between: this one ends the session.
  // The view "other" had a repair of its own.
  route(view("/om"), "/login?next=/om", "load");
  // A link led there, and nothing was lost.
  route(view("/login/forgot-password", { id: "link" }), "/login/forgot-password", "load");
  // The sign-out has begun, so landing there again neither repairs nor signs out a second time.
  route(view("/om"), "/login", "load");
  expect(done).toEqual(["inject", "inject", "signOut loginBroken"]);
});

test.each(["//login", "/LOGIN", "/%6Cogin?next=/om", "/om/../login"])(
  "nobody is signed out by a link to the sign-in page that is written as %s",
  (link) => {
    const { done, view, route } = shell();
    // The view starts on the sign-in page itself, however that is written, so no login counts as
    // lost on any of the three paths.
    for (const path of [link, "/login", "/login?next=/"]) route(view(link), path, "load");
    expect(done).toEqual([]);
  },
);

test("a login that is lost again much later is repaired again, a page that turns back at once isn't", () => {
  let now = 0;
  const { done, view, route } = shell({ now: () => now });
  const screen = view("/om");
  // The load of "/om" notes the time from which all is well. At 60,000 that was a minute ago, more
  // than the 10,000 ms asked for, so the login is repaired again.
  for (const at of [0, 60_000]) {
    now = at;
    route(screen, "/login", "load");
    route(screen, "/om", "load");
  }
  expect(done).toEqual(["inject", "inject"]);
  // Only 500 ms after the last good page, so the repair counts as failed.
  now += 500;
  route(screen, "/login", "load");
  expect(done.at(-1)).toBe("signOut loginBroken");
});

// There is no token to give the page, so its path is remembered like any other.
test("without a session the sign-in page is a page like others", () => {
  const { pages, done, view, route } = shell({ token: null });
  route(view("/om"), "/login", "load");
  expect(done).toEqual([]);
  expect(pages.paths().get("view")).toBe("/login");
});
