/*
 * Checks how a server path becomes a place in the app: the root page of a tab, a route in the
 * messages tab, or a screen pushed onto a tab's stack. It also covers the hrefs built from these
 * answers and the paths on which the dock hides.
 */
import {
  beskederStackRoute,
  hidesDock,
  hrefFor,
  rootHref,
  rootPageTab,
  stackTabOf,
  targetFor,
} from "./paths";

// A trailing slash is dropped before the comparison, so "/profil/7/" equals the own profile.
// "opret=1" must end at "&", "#" or the end of the path, so "opret=10" leaves the events page a
// root page.
test.each([
  ["/feed/nyheder/", undefined, "feed"],
  ["/grupper/mine?x=1", undefined, "grupper"],
  ["/begivenheder?a=2&opret=1#x", undefined, null],
  ["/begivenheder?opret=10", undefined, "begivenheder"],
  ["/beskeder", undefined, null],
  ["/profil/7/", "/profil/7", "profil"],
  ["/profil/7", undefined, null],
  ["/", undefined, null],
])("%s is the root page of its tab", (path, ownProfile, tab) =>
  expect(rootPageTab(path, ownProfile)).toBe(tab),
);

test("a path opens as a root page, in the messages tab, or as a pushed screen", () => {
  // Root pages are looked up before `webOnly` is, so the option changes nothing here.
  expect(targetFor("/feed", { webOnly: true })).toEqual({ kind: "root", tab: "feed" });
  expect(targetFor("/beskeder/4")).toEqual({ kind: "beskeder", href: "/beskeder/4" });
  // With `webOnly` no native route is sought, and the path falls through to the feed tab, since no
  // prefix rule names messages.
  expect(targetFor("/beskeder/4", { webOnly: true })).toEqual({
    kind: "push",
    tab: "feed",
    route: "/web?path=%2Fbeskeder%2F4",
  });
  expect(targetFor("/profil/7", { ownProfile: "/profil/8" })).toEqual({
    kind: "push",
    tab: "profil",
    route: "/profil/7",
  });
  expect(targetFor("/opslag/7", { tab: "grupper" })).toEqual({
    kind: "push",
    tab: "grupper",
    route: "/opslag/7",
  });
  expect(targetFor("/ukendt?a=1")).toEqual({
    kind: "push",
    tab: "feed",
    route: "/web?path=%2Fukendt%3Fa%3D1",
  });
});

test("hrefs", () => {
  // The path's own query comes first, then the news tab; the fragment is dropped.
  expect(rootHref("feed", "/feed/nyheder?x=1#y")).toBe("/(tabs)/(feed)/feed?x=1&tab=nyheder");
  expect(rootHref("grupper")).toBe("/(tabs)/(grupper)/grupper");
  expect(hrefFor("/grupper/mine?vis=alle")).toBe("/(tabs)/(grupper)/grupper?vis=alle");
  expect(hrefFor("/beskeder/9")).toBe("/beskeder/9");
  expect(hrefFor("/grupper/haven")).toBe("/(tabs)/(grupper)/grupper/haven");
});

test("the messages tab hosts profiles and posts", () => {
  expect(beskederStackRoute("/profil/3?x=1")).toBe("/beskeder/profil/3?x=1");
  expect(beskederStackRoute("/grupper/haven/opslag/3")).toBe("/beskeder/grupper/haven/opslag/3");
  expect(beskederStackRoute("/grupper/haven")).toBeNull();
});

test("router segments name stack tabs", () => {
  expect(stackTabOf("(profil)")).toBe("profil");
  expect(stackTabOf("beskeder")).toBeNull();
  expect(stackTabOf(undefined)).toBeNull();
});

test("the dock hides on a prefix", () => {
  const hidden = [
    "/beskeder/7",
    "/kort/naal?lat=1",
    "/loginside",
    "//login",
    "/invitationer/abc",
    "/u/activate-account/x",
  ];
  expect(hidden.filter((path) => !hidesDock(path))).toEqual([]);
  // The pattern is anchored at the start, and "/beskeder/" needs a further character other than
  // "/" or "?".
  expect(["", "/beskeder", "/beskeder/", "/beskeder/?x", "/feed?x=/login"].filter(hidesDock)).toEqual([]);
});
