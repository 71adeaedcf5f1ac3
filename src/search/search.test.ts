/*
 * Checks the plain functions behind the search screen: reading the group and filter of a link,
 * cutting a snippet into runs, keeping the recent terms and wording the row of a hit. They need
 * neither React nor storage, so the tests call them directly and compare the results with tables.
 * The rows are checked in Danish, with a ready-made text for a post's age.
 */
import type { EventHit, GroupHit, PostHit } from "@/groups/records";
import { hitFacts } from "./hitFacts";
import { readTerms, withTerm } from "./recentSearches";
import { firstFilter, scopeGroupId } from "./searchTypes";
import { snippetRuns } from "./snippetRuns";

// 2 ** 53 - 1 is the largest safe integer; the number after it is refused, since larger ids could
// be rounded to another group's. The pattern turns away leading zeros, signs and letters before
// anything is converted.
it.each([
  ["42", 42],
  ["9007199254740991", 2 ** 53 - 1],
  ["9007199254740992", null],
  ["007", null],
  ["-3", null],
  ["12x", null],
  ["", null],
])("a link with the group %j searches in %j", (asked, id) => {
  expect(scopeGroupId(asked)).toBe(id);
});

it("begins with the filter of the link, where it applies", () => {
  const filters = [firstFilter("groups", null), firstFilter("groups", 42), firstFilter("events", 42)];
  expect([...filters, firstFilter("people", null)]).toEqual(["groups", "all", "events", "all"]);
});

// Brackets mark the hits. The first case is sorted to [2, 6] and [4, 9]: "cdef" moves the position
// to 6, so the second span adds just "ghi". In the second case 40 is cut to the length 12, and
// [12, 20] has nothing left to mark.
it.each([
  [
    "overlapping, and not in order",
    [
      [4, 9],
      [2, 6],
    ],
    "ab[cdef][ghi]jkl",
  ],
  [
    "past the end",
    [
      [10, 40],
      [12, 20],
    ],
    "abcdefghij[kl]",
  ],
  [
    "inside another",
    [
      [0, 8],
      [2, 4],
    ],
    "[abcdefgh]ijkl",
  ],
  ["none", [], "abcdefghijkl"],
])("highlights: %s", (_, spans, expected) => {
  const highlights = spans.map(([start = 0, end = 0]) => ({ start, end }));
  const runs = snippetRuns({ text: "abcdefghijkl", highlights });
  expect(runs.map(({ text, hit }) => (hit ? `[${text}]` : text)).join("")).toBe(expected);
});

it("keeps the last eight terms, each once", () => {
  const eight = ["a", "b", "c", "d", "e", "f", "g", "ÅEN"];
  // The list is full. "åen" and "ÅEN" are the same in lower case, so one replaces the other and
  // nothing drops out; "ny" is new and pushes out the last.
  expect(withTerm(eight, " åen ")).toEqual(["åen", "a", "b", "c", "d", "e", "f", "g"]);
  expect(withTerm(eight, "ny")).toEqual(["ny", "a", "b", "c", "d", "e", "f", "g"]);
  // toBe asks for the very same array, not an equal copy.
  expect(withTerm(eight, "  ")).toBe(eight);
  expect([readTerms(["a", 1, null]), readTerms({ a: 1 }), readTerms(null)]).toEqual([["a"], [], []]);
});

const base = { id: 1, title: "Haven", permalink: "/x" };
/**
 * The author field is absent here, which isn't the same as null: without it the row keeps the
 * hit's title, with null it says that the post is anonymous.
 */
const post: PostHit = {
  ...base,
  resultType: "post",
  group: { id: 2, name: "Kor" },
  groupCoverImageUrl: null,
  createdAt: "2026-06-05T10:00:00Z",
};
const group: GroupHit = { ...base, resultType: "group", coverImageUrl: null, privacyLevel: "public_group" };
const event: EventHit = { ...base, resultType: "event", startsAt: "2026-06-05T17:00:00Z", isPrivate: true };

it.each([
  ["a group of unknown size", group, { title: "Haven", meta: "Gruppe" }],
  [
    "a private group",
    { ...group, memberCount: 1, privacyLevel: "secret_group" as const },
    { title: "Haven", meta: "Gruppe · 1 medlem · Privat" },
  ],
  ["an event", event, { title: "Haven", meta: "Begivenhed · 5. juni kl. 19.00 · Privat" }],
  ["a post that tells nothing of its author", post, { title: "Haven", meta: "Opslag i Kor · 2t" }],
  [
    "an anonymous post without a snippet",
    { ...post, author: null },
    { title: "Anonym", meta: "Opslag i Kor · 2t", snippet: [{ text: "Haven", hit: false }] },
  ],
  [
    "a post with a title of its own",
    { ...post, author: null, postTitle: "Frø" },
    { title: "Anonym", meta: "Opslag i Kor · 2t", postTitle: "Frø", snippet: [] },
  ],
])("what is said of %s", (_, hit, facts) => {
  expect(hitFacts(hit, "2t", "da")).toEqual(facts);
});
