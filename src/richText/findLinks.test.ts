/*
 * Runs the link finders over markdown and over rendered HTML. The tables give a text and the first
 * address expected from it, with null where there is none.
 */
import { findAllUrls, findFirstLinkInHtml, findFirstUrl } from "./findLinks";

test.each([
  [undefined, null],
  ["Se https://a.dk/b.", "https://a.dk/b"],
  ["(se https://a.dk/b?c=d!)", "https://a.dk/b?c=d"],
  ["https://a.dk/Haven_(b), ja", "https://a.dk/Haven_(b)"],
  ["**Se https://a.dk/b.** *Nu*", "https://a.dk/b"],
  ["[her](https://a.dk/x) og <https://b.dk>", "https://a.dk/x"],
  ["![have](https://a.dk/have.png) http://b.dk:80", "http://b.dk:80"],
  ["`https://a.dk` og\n```\nhttps://b.dk\n```\nsehttps://c.dk", "https://c.dk"],
  // The first candidate alone counts.
  ["http://localhost:8081 eller https://a.dk", null],
  ["HTTPS://A.DK, https://.dk", null],
])("the first address in %j", (text, expected) => {
  expect(findFirstUrl(text)).toBe(expected);
});

test("every address in a text", () => {
  const text = 'http://localhost "https://a.dk" https://b.dk/])) https://a.dk. http://c. https://[1]';
  expect(findAllUrls(text)).toEqual(["https://a.dk", "https://b.dk/"]);
  expect(findAllUrls("")).toEqual([]);
});

// Entities stay encoded here. An href without quotes isn't matched, and "mentioned" isn't taken
// for the class "mention".
test.each([
  [null, null],
  [
    '<a class="mention" href="https://k.dk/profil/2">Ida</a> <A data-x=1 HREF=\'HTTPS://a.dk/?b=1&amp;c=2\'>',
    "HTTPS://a.dk/?b=1&amp;c=2",
  ],
  [
    '<a href="https://a.dk" class="big hashtag">#have</a> <abbr href="https://b.dk"> <a href=https://c.dk>',
    null,
  ],
  ['<a href="/opslag/5">her</a><a class="mentioned" href="https://a.dk">', "https://a.dk"],
])("the first outside link in %j", (html, expected) => {
  expect(findFirstLinkInHtml(html)).toBe(expected);
});
