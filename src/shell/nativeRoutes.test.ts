/*
 * Pins down how web paths map to the app's own screens. One table of paths and expected routes
 * serves twice: to check the mapping itself, and to check that each route in it has a file on
 * disk. Two further tests cover when two routes count as the same screen, and which paths the
 * take-over pattern matches.
 */
import { readdirSync } from "node:fs";
import { nativeRouteFor, sameScreen, takeOverPattern } from "./nativeRoutes";

/**
 * Null means that the path has no native route. For a new message a recipient goes before a post
 * and a post before a group; of two recipients the first counts, and an empty post is passed over.
 * A lone "%" comes out as "%25", while an encoded slash in a group's name gives null.
 */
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

// Turns file names into patterns: "(a)/b/[c]/index.tsx" would become "^/b/[^/]+$". The directory
// is relative, so the test must run from the project's root.
test("every native route has its file", () => {
  // One without would fall to the route for unknown paths, which would send it here again, for ever.
  const routes = readdirSync("src/routes", { recursive: true, encoding: "utf8" })
    .filter((file) => !file.startsWith("[...path]"))
    .map((file) => file.replace(/\([^)]*\)\//g, "").replace(/(\/index)?\.tsx$/, ""))
    .map((route) => new RegExp(`^/${route.replace(/\[\w+\]/g, "[^/]+")}$`));
  // Null routes drop out through the empty list, and the query is cut off because files know only
  // paths.
  const missing = NATIVE_ROUTES.flatMap(([, route]) => route?.split("?", 1) ?? []).filter(
    (path) => !routes.some((route) => route.test(path)),
  );
  // Comparing lists, not a boolean, makes a failure name the routes that lack a file.
  expect(missing).toEqual([]);
});

// What may differ on one screen is the open comment, the part being edited, or the map flag. In a
// search, place and location are interchangeable and an empty q equals none, but an empty place
// isn't replaced by location.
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

// The dot in the given profile path must match literally, which is why "/profil/mex1" is among the
// paths left alone.
test("the take-over pattern", () => {
  const pattern = takeOverPattern("/profil/me.1");
  // "/grupper/mine" is matched here although nativeRouteFor gives null for it, so the pattern
  // isn't just the list of native routes.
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
    "/adgang/hemmelig",
  ];
  // Near misses: one segment too many, an unknown subpage, or a known name that doesn't stand at
  // the start, as in "/x/feed".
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
