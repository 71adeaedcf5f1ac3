/*
 * Checks where an address leads: to the page itself, to a screen that the app opens, or out of the
 * app. The first table runs through the server's own paths, the later tests through a login name
 * before the host, through other sites, and through the paths at which a page may begin.
 */
import { KAVRO_URL } from "@/session/config";
import { answerNavigation, firstPath } from "./pageNavigation";

// Rows with an encoded letter show that the decoded path decides, `%61pi` being `api`, while
// `open` gets the path as it was written.
test.each([
  ["/hjaelp", true, "load"],
  ["/api/v1/me/data-exports/12/download?x=1", true, { open: "/indstillinger/privatliv" }],
  ["/verificer?return=/profil/4", true, { open: "/verificer?return=/profil/4" }],
  ["/verificer?web=1", true, "load"],
  ["/verificer", false, "load"],
  ["/adgang/hemmelig", true, { open: "/adgang/hemmelig" }],
  ["/adgang/hemmelig", false, { open: "/adgang/hemmelig" }],
  ["/u/activate-account/hemmelig", true, "leaveApp"],
  ["/login?videre=/om", true, "load"],
  ["/%6Dedia/uploads/side.html", true, "leaveApp"],
  ["/%61pi/v1/me/data-exports/12/download", true, { open: "/indstillinger/privatliv" }],
  ["/%76erificer", true, { open: "/%76erificer" }],
])("the server's own %s (top frame: %s)", (path, topFrame, answer) => {
  expect(answerNavigation(KAVRO_URL + path, topFrame)).toEqual(answer);
});

test("a login link is one also with a name before its host", () => {
  const address = `${KAVRO_URL}/adgang/hemmelig`.replace("//", "//nogen@");
  expect(answerNavigation(address, true)).toEqual({ open: "/adgang/hemmelig" });
});

test("other sites leave the app, except inside a page", () => {
  expect(answerNavigation("https://andet.example/verificer", true)).toBe("leaveApp");
  expect(answerNavigation("https://andet.example/verificer", false)).toBe("load");
  expect(answerNavigation("https://login.mitid.dk/", true)).toBe("load");
});

test("a page that is asked for by its path begins nowhere else than a link may lead", () => {
  expect(firstPath("/om?a=1")).toBe("/om?a=1");
  // In turn: no path, no leading slash, a login link, and an encoded `..%2F` that climbs out of
  // `/om`.
  for (const path of [undefined, "om", "/adgang/hemmelig", "/om/..%2Fmedia/uploads/side.html"]) {
    expect(firstPath(path)).toBe("/");
  }
});
