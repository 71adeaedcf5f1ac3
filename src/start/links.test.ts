/*
 * Follows links through the app's path rules: what the system hands over, which server page stands
 * for a route, and how an unmatched path is put together again. The first two tests share the
 * module state in heldLink and incomingLink, which is why it is reset after each test.
 */
import { heldLink, holdLink, incomingLink, takeLoginLinks } from "@/shell/links";
import { nativeRouteFor } from "@/shell/nativeRoutes";
import { redirectSystemPath } from "./redirectSystemPath";
import { serverPathOf } from "./serverPathOf";
import { unmatchedPath } from "./unmatchedPath";

afterEach(() => {
  holdLink(null);
  incomingLink.open = null;
});

// With no opener set, even a link that isn't initial is held. Once there is one, an initial link
// is still held and replaces the earlier one, while a later link goes straight to the opener and
// gives null.
test("a link that starts the app waits, one that comes later opens at once", () => {
  const opened: string[] = [];
  expect(redirectSystemPath({ path: "kavro://grupper/haven", initial: false })).toBe("/feed");
  expect(heldLink.path).toBe("/grupper/haven");

  incomingLink.open = (path) => opened.push(path);
  expect(redirectSystemPath({ path: "https://kavro.example/opslag/5", initial: true })).toBe("/feed");
  expect(heldLink.path).toBe("/opslag/5");
  expect(redirectSystemPath({ path: "kavro://opslag/6?fokus=1", initial: false })).toBeNull();
  expect(opened).toEqual(["/opslag/6?fokus=1"]);
});

// The token is decoded after it is cut from the path, so a%2Fb arrives as a/b and not as two
// segments. Neither link may end up held.
test("a login link signs in and shows nothing; a foreign link stays as it is", () => {
  const tokens: string[] = [];
  const stop = takeLoginLinks((token) => tokens.push(token));
  expect(redirectSystemPath({ path: "kavro://adgang/a%2Fb", initial: true })).toBeNull();
  expect(tokens).toEqual(["a/b"]);
  stop();
  expect(redirectSystemPath({ path: "https://andet.example/opslag/5", initial: false })).toBe(
    "https://andet.example/opslag/5",
  );
  expect(heldLink.path).toBeNull();
});

// Some rows rename more than the path: in the row with kommentar=40,41 that parameter moves into
// the fragment, while fokus=1 stays in the query.
test.each([
  ["/grupper/haven/medlemmer", "/grupper/haven/medlemmer"],
  ["/grupper", "/grupper/mine"],
  ["/udforsk?q=have", "/grupper?q=have"],
  ["/feed?tab=nyheder", "/feed/nyheder"],
  ["/beskeder/ny?toUserId=4", "/beskeder/ny?til-id=4"],
  ["/beskeder/opslag/5", "/opslag/5"],
  ["/beskeder/12", "/beskeder/12"],
  ["/begivenheder/4/rediger?del=info", "/begivenheder/4?rediger=info"],
  ["/opslag/5?kommentar=40,41&fokus=1", "/opslag/5?fokus=1#kommentar-40,41"],
  ["/web?path=%2Fom%3Fa%3D1", "/om?a=1"],
  ["/skriv?slug=haven", "/grupper/haven"],
])("the route %s shows the server's page %s", (route, page) => {
  expect(serverPathOf(route)).toBe(page);
});

// The way back: a route turned into its server page must lead to the same route again, query
// included.
test.each(["/grupper/haven/medlemmer", "/udforsk?q=have", "/opslag/5?kommentar=40,41&fokus=1"])(
  "the page of %s is taken for that very route",
  (route) => expect(nativeRouteFor(serverPathOf(route))).toBe(route),
);

// Segments are encoded one at a time, so the question mark in b?c%d becomes %3F and starts no
// query. The key # becomes the fragment, a list repeats its name, and no path at all gives the
// root.
test("an unmatched path keeps its query and fragment", () => {
  expect(unmatchedPath({ path: ["om", "os"], a: "1 2", b: ["x", "y"], "#": "kontakt" })).toBe(
    "/om/os?a=1%202&b=x&b=y#kontakt",
  );
  expect(unmatchedPath({ path: ["sø", "b?c%d"] })).toBe("/sø/b%3Fc%25d");
  expect(unmatchedPath({})).toBe("/");
});
