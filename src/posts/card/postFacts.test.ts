/*
 * Checks what a card derives from a post's record without drawing anything: whether the title is
 * worth a line, whether there is a body, the label that is read out, and the paths and links. The
 * tests call plain functions and compare what they return, mostly on posts from `post`, which
 * overrides single fields of one default record.
 */
import { makePost } from "@/demo/makePost";
import { paragraph } from "@/demo/richText";
import { shareLink, shareMessage } from "@/posts/menus/shareLink";
import type { Post } from "@/posts/records";
import { person } from "@/posts/thread/testing/makeThread";
import { KAVRO_URL } from "@/session/config";
import { cardLabel } from "./cardLabel";
import { hasBody, showPostTitle } from "./postFacts";
import { postPath } from "./postPath";

/**
 * The space in the slug must come out as %20 in the path, which shows that the slug is encoded.
 */
const GROUP = { id: 4, slug: "a b", name: "Haven" };
const post = (fields: Partial<Post>) =>
  makePost(7, GROUP, person(2), new Date().toISOString(), [paragraph("Hej med jer alle sammen")], fields);

// "Hej med jer…" loses its ellipsis and is then found at the start of the excerpt, so it stays
// hidden. Blank and null titles both trim to "" and are turned down before the excerpt is looked
// at.
test.each([
  ["Hej med jer…", false],
  ["Hej med jer alle sammen", false],
  ["  ", false],
  [null, false],
  ["Sommerfest", true],
])("the title %j", (title, shown) => {
  expect(showPostTitle(post({ title }))).toBe(shown);
});

test("a post without words may still have a body", () => {
  const image = { type: "image", src: "/a.png", alt: "" } as const;
  // An array of blocks, even an empty one, keeps the excerpt out of play; only null falls back to
  // "Uddrag". An image or a rule counts without words.
  const bodies = [[], [paragraph("  ")], [image], [{ type: "rule" } as const], null];
  expect(bodies.map((bodyBlocks) => hasBody({ bodyBlocks, excerpt: "Uddrag" }))).toEqual([
    false,
    false,
    true,
    true,
    true,
  ]);
});

test("a card is said with all that matters on it, and no more of its text than one listens to", () => {
  const reactions = { counts: [{ emoji: "👍", count: 2, url: null, mine: false }], mine: null };
  // One letter over the 600 that the label keeps, so an ellipsis must follow.
  const long = post({
    bodyBlocks: [paragraph("a".repeat(601))],
    title: "Sommerfest",
    isHidden: true,
    isAnonymous: true,
    replyCount: 1,
  });
  const label = cardLabel(long, {
    reactions,
    written: "I dag 9.15",
    showGroup: true,
    selfId: 1,
    locale: "da",
  });
  expect(label).toMatch(
    /^Haven\. Anonym \(Person 2\), I dag 9\.15\. Skjult\. Sommerfest\. a{600}…\. 2 reaktioner\. 1 kommentar$/,
  );
});

test("links to a post", () => {
  expect(postPath(post({}), { focusComposer: "edit", commentId: 9 })).toBe(
    "/grupper/a%20b/opslag/7?fokus=rediger#kommentar-9",
  );
  expect(shareLink(post({}))).toBe(`${KAVRO_URL}/opslag/7`);
  expect(shareLink(post({ permalink: "/begivenheder/5/opslag/7" }))).toBe(
    `${KAVRO_URL}/begivenheder/5/opslag/7`,
  );
  expect([shareMessage("link", "  "), shareMessage("link", " Se her ")]).toEqual(["link", "Se her\n\nlink"]);
});
