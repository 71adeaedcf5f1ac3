/*
 * Checks how links are sorted: pages of the service, equal targets, paths for the app and
 * addresses for a browser. The table of leads puts each link through both functions against one
 * base, since a link that has no path in the app may still have a web address.
 */
import { domainOf, externalUrl, isInternalKavroUrl, ownPath, sameLinkTarget } from "./linkTargets";

const BASE = "https://kavro.example";

// The query is cut off before the path is split, so "/opslag?y=/5" has one segment and no id.
test.each([
  ["/grupper/x", true],
  ["https://anywhere.example/grupper/x/opslag/5/mere", true],
  ["/grupper/x/opslag", false],
  ["/grupper/x/medlemmer", false],
  ["/grupper", false],
  ["/opslag/5?y", true],
  ["/opslag?y=/5", false],
  ["/begivenheder/7/deltagere", true],
  ["grupper/x", false],
])("whether %s is a page of the service", (link, expected) => {
  expect(isInternalKavroUrl(link)).toBe(expected);
});

// Entities are decoded once: "&amp;lt;" becomes "&lt;", while "&lt;" becomes "<", so the two
// differ.
test.each([
  ["https://A.dk", "https://a.dk:443/", true],
  ["https://a.dk/?b=1&amp;c=2", "https://a.dk/?b=1&c=2", true],
  ["&amp;lt;", "&lt;", false],
  ["https://a.dk/b", "https://a.dk/B", false],
  ["https://a.dk", null, false],
  ["", "", false],
])("whether %s leads where %s does", (one, other, expected) => {
  expect(sameLinkTarget(one, other)).toBe(expected);
});

// The tab gives no path in the app, yet the URL parser drops it and yields "/ab".
test.each([
  ["/grupper/x?a=1#b", "/grupper/x?a=1#b", "https://kavro.example/grupper/x?a=1#b"],
  ["https://KAVRO.example:443/opslag/5", "/opslag/5", "https://kavro.example/opslag/5"],
  ["//other.example/x", null, "https://other.example/x"],
  ["https://kavro.example//other.example", null, "https://kavro.example//other.example"],
  ["https://kavro.example:8443/x", null, "https://kavro.example:8443/x"],
  ["http://kavro.example/x", null, "http://kavro.example/x"],
  ["/\\other.example", null, "https://other.example/"],
  ["/a\tb", null, "https://kavro.example/ab"],
  ["mailto:a@b.dk", null, null],
  ["javascript:alert(1)", null, null],
  ["https://", null, null],
])("where %j leads", (link, path, url) => {
  expect(ownPath(link, BASE)).toBe(path);
  expect(externalUrl(link, BASE)).toBe(url);
});

test("the host of an address", () => {
  expect(domainOf("https://WWW.a.dk:8080/b")).toBe("www.a.dk");
  expect(domainOf("ikke en adresse")).toBe("ikke en adresse");
});
