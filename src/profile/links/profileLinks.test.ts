/*
 * Checks the pure functions behind the link editor and the link list: what counts as a problem,
 * what is sent, and which text and brand an address gets. The tables put edge cases beside
 * ordinary ones.
 */
import { linkProblem, linksBody, profileLinkBrand, profileLinkText } from "./profileLinks";

const draft = (url: string, label = "") => ({ key: "a", url, label });

// The last two rows close in on the limit of 500: 496 typed characters are too long and 492 are
// not, because the href that is measured also has a scheme.
test.each([
  ["", "", null],
  ["  ", "  ", null],
  [" ", "Min have", "missing"],
  ["altanhaven.example", "", null],
  ["localhost:8080", "", null],
  ["javascript:alert(1)", "", "invalid"],
  ["mailto:anna@kavro.example", "", "invalid"],
  ["anna@kavro.example", "", "invalid"],
  [`${"a".repeat(63)}.example/${"b".repeat(424)}`, "", "tooLong"],
  [`${"a".repeat(63)}.example/${"b".repeat(420)}`, "", null],
])("%j with the title %j has the problem %s", (url, label, problem) => {
  expect(linkProblem(draft(url, label))).toBe(problem);
});

test("what is sent is trimmed but otherwise as typed, and leaves out empty rows", () => {
  const drafts = [
    draft(" "),
    draft(" Altanhaven.example ", " Min have "),
    draft("", " "),
    draft("b.example"),
  ];
  // Trimming comes before the filter, so rows of spaces go too, and a blank title becomes null.
  expect(linksBody(drafts)).toEqual([
    { url: "Altanhaven.example", label: "Min have" },
    { url: "b.example", label: null },
  ]);
});

test.each([
  ["https://www.altanhaven.example/", "altanhaven.example"],
  ["https://altanhaven.example/om%20os/?side=2#top", "altanhaven.example/om os/?side=2"],
  ["https://altanhaven.example/100%/", "altanhaven.example/100%"],
  ["ikke en adresse", "ikke en adresse"],
])("%j is shown as %j", (href, text) => expect(profileLinkText(href)).toBe(text));

// Domains are compared by whole labels: anna.wordpress.com is found by its parent wordpress.com,
// but notinstagram.com merely ends in the same letters.
test.each([
  ["https://www.instagram.com/anna", "instagram"],
  ["https://www.altanhaven.example/", null],
  ["https://notinstagram.com/", null],
  ["https://anna.wordpress.com/", "wordpress"],
  ["http://com/", null],
])("the service behind %j is %s", (href, brand) => expect(profileLinkBrand(href)).toBe(brand));
