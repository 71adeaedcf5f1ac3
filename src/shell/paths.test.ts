import { readdirSync } from "node:fs";
import {
  beskederStackRoute,
  hidesDock,
  hrefFor,
  nativeRouteFor,
  rootHref,
  rootPageTab,
  sameScreen,
  stackTabOf,
  takeOverPattern,
  targetFor,
} from "./paths";

const NATIVE_ROUTES: [path: string, route: string | null][] = [
  ["/beskeder/", "/beskeder"],
  ["/beskeder/anmodninger?x=1", "/beskeder/anmodninger"],
  ["/beskeder/7?fokus=1", "/beskeder/7"],
  ["/beskeder/7/", null],
  ["/beskeder/ny?gruppe=a&opslag=5", "/beskeder/ny?post=5"],
  ["/beskeder/ny?opslag=5&til-id=3&til-id=4", "/beskeder/ny?toUserId=3"],
  ["/beskeder/ny?opslag=&gruppe=s%C3%B8+n", "/beskeder/ny?group=s%C3%B8%20n"],
  ["/grupper/haven/opslag/12#kommentar-40,41", "/grupper/haven/opslag/12?kommentar=40,41"],
  [
    "/grupper/haven/opslag/12?fokus=rediger#kommentar-40,41",
    "/grupper/haven/opslag/12?kommentar=40,41&fokus=rediger",
  ],
  ["/opslag/12/?fokus=2&x=1#kommentar-", "/opslag/12"],
  ["/begivenheder/3/opslag/9?x=1", "/opslag/9"],
  ["/grupper/mine/opslag/5", null],
  ["/grupper/opret/opslag/5", null],
  ["/grupper/minegruppe/opslag/5", "/grupper/minegruppe/opslag/5"],
  ["/grupper/S%C3%B8ndag", "/grupper/S%C3%B8ndag"],
  ["/grupper/a%2Fb", null],
  ["/grupper/100%/om", "/grupper/100%25/om"],
  ["/grupper/haven/admin/moderering/?a=1#b", "/grupper/haven/admin/moderering?a=1"],
  ["/grupper/haven/admin/andet", null],
  ["/grupper/haven/dokumenter/8", "/grupper/haven/dokumenter/8"],
  ["/grupper/haven/begivenheder/8", null],
  ["/grupper?place=kommune:0101", "/udforsk?place=kommune:0101"],
  ["/grupper/mine", null],
  ["/grupper/opret?x=1", "/grupper/opret"],
  ["/grupper/opret?parent_group_id=", null],
  ["/begivenheder", null],
  ["/begivenheder?opret=1&gruppe=haven", "/begivenheder/opret?gruppe=haven"],
  ["/begivenheder/opret?gruppe=haven", "/begivenheder/opret?gruppe=haven"],
  ["/begivenheder/4?rediger=groups&x=1", "/begivenheder/4/rediger?del=groups"],
  ["/begivenheder/4?rediger=other", "/begivenheder/4?rediger=other"],
  ["/begivenheder/4/diskussion/?x=1", "/begivenheder/4/diskussion"],
  ["/begivenheder/4/tilmeld", null],
  ["/afgoerelser/6?x=1", "/afgoerelser/6"],
  ["/profil/7?rediger=1", "/profil/7?rediger=1"],
  ["/indstillinger/udseende/", "/indstillinger/udseende"],
  ["/indstillinger/andet", null],
  ["/soeg?q=bi", "/soeg?q=bi"],
  ["/velkommen?x=1", "/velkommen"],
  ["/Inviter", null],
];

test.each(NATIVE_ROUTES)("the route of %s is %s", (path, route) => expect(nativeRouteFor(path)).toBe(route));

test("every native route has its file", () => {
  // One without would fall to the route for unknown paths, which would send it here again, for ever.
  const routes = readdirSync("src/routes", { recursive: true, encoding: "utf8" })
    .filter((file) => !file.startsWith("[...path]"))
    .map((file) => file.replace(/\([^)]*\)\//g, "").replace(/(\/index)?\.tsx$/, ""))
    .map((route) => new RegExp(`^/${route.replace(/\[\w+\]/g, "[^/]+")}$`));
  const missing = NATIVE_ROUTES.flatMap(([, route]) => route?.split("?", 1) ?? []).filter(
    (path) => !routes.some((route) => route.test(path)),
  );
  expect(missing).toEqual([]);
});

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
  expect(targetFor("/feed", { webOnly: true })).toEqual({ kind: "root", tab: "feed" });
  expect(targetFor("/beskeder/4")).toEqual({ kind: "beskeder", href: "/beskeder/4" });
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

test.each([
  ["/begivenheder/4/rediger?del=info", "/begivenheder/4/rediger?del=groups", true],
  ["/grupper/haven/opslag/5?kommentar=2", "/opslag/5", true],
  ["/grupper/haven", "/grupper/marken", false],
  ["/udforsk?location=x", "/udforsk?place=x&kort=1", true],
  ["/udforsk?place=&location=x", "/udforsk?place=x", false],
  ["/udforsk?q=bi", "/udforsk?group=bi", false],
  ["/udforsk?q=", "/udforsk", true],
  ["/opslag/5", null, false],
])("%s shows the same screen as %s: %s", (route, other, same) => expect(sameScreen(route, other)).toBe(same));

test("router segments name stack tabs", () => {
  expect(stackTabOf("(profil)")).toBe("profil");
  expect(stackTabOf("beskeder")).toBeNull();
  expect(stackTabOf(undefined)).toBeNull();
});

test("the take-over pattern", () => {
  const pattern = takeOverPattern("/profil/me.1");
  const taken = [
    "/grupper/minegruppe",
    "/grupper/mine",
    "/grupper/haven/admin/bot/",
    "/grupper/haven/opslag/4",
    "/feed/nyheder",
    "/begivenheder/4/opslag/5",
    "/profil/me.1",
    "/indstillinger/konto",
    "/verificer/",
  ];
  const left = [
    "/grupper/mine/om",
    "/verificer/x",
    "/profil/mex1",
    "/beskeder/x",
    "/om",
    "/grupper/haven/andet",
    "/x/feed",
  ];
  expect(taken.filter((path) => !pattern.test(path))).toEqual([]);
  expect(left.filter((path) => pattern.test(path))).toEqual([]);
});

test("the dock hides on a prefix", () => {
  const hidden = [
    "/beskeder/7",
    "/kort/naal?lat=1",
    "/loginside",
    "/invitationer/abc",
    "/u/activate-account/x",
  ];
  expect(hidden.filter((path) => !hidesDock(path))).toEqual([]);
  expect(["", "/beskeder", "/beskeder/", "/beskeder/?x", "/feed?x=/login"].filter(hidesDock)).toEqual([]);
});
