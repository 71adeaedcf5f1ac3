/*
 * Checks how a viewer's toggles change a reaction summary, and how the bar's offer is put
 * together. The first test chains its toggles, so a wrong early result also breaks the later
 * expectations.
 */
import type { ReactionCount } from "../records";
import { HEART, heartOf, LIKE, ownReactions, quickReactions, withSelected, withToggled } from "./reactions";

const count = (emoji: string, people: number, mine = false, url: string | null = null): ReactionCount => ({
  emoji,
  count: people,
  url,
  mine,
});
const pick = (emoji: string, url: string | null = null) => ({ emoji, url });

test("a reaction is added and taken back as the server does it", () => {
  const before = { counts: [count(LIKE, 2), count("tomat", 1, true, "/t.png")], mine: "tomat" };
  const liked = withToggled(before, LIKE, null, true);
  expect(liked).toEqual({ counts: [count(LIKE, 3, true), count("tomat", 1, true, "/t.png")], mine: LIKE });
  // The entry is already the viewer's, so adding it again leaves the count at 3.
  expect(withToggled(liked, LIKE, null, true)).toEqual(liked);

  const loved = withToggled(liked, HEART, null, true);
  expect(loved.counts.at(-1)).toEqual(count(HEART, 1, true));
  expect([heartOf(loved), heartOf(liked)]).toEqual([HEART, null]);

  // The latest of those that stay becomes the viewer's reaction.
  expect(withToggled(loved, HEART, null, false)).toEqual({ ...liked, mine: "tomat" });
  // The count of tomat falls from 1 to 0, which drops the entry. No entry left is the viewer's, so
  // mine becomes null.
  expect(withToggled(before, "tomat", null, false)).toEqual({ counts: [count(LIKE, 2)], mine: null });
});

test("the bar offers what the viewer uses most, and first what can be taken back", () => {
  const often = ["😂", "🎉", "👍"].map((emoji) => ({ emoji, url: null, count: 1 }));
  const quick = quickReactions(often);
  // Three emojis of the viewer's own come first, then the common ones not yet among them, until
  // there are six.
  expect(quick.map(({ emoji }) => emoji)).toEqual(["😂", "🎉", "👍", HEART, "😮", "😢"]);
  expect(quickReactions([])).toHaveLength(6);

  const own = ownReactions([
    count("tomat", 1, true, "/t.png"),
    count("😂", 1, true),
    count("spade", 2, true, "/s.png"),
  ]);
  // Both tomat and spade are missing from the quick ones; the last of them goes in front, and the
  // sixth quick one drops out to keep the length.
  expect(withSelected(quick, own)).toEqual([pick("spade", "/s.png"), ...quick.slice(0, 5)]);
  // With nothing to put in front, the very same array comes back, not a copy.
  expect(withSelected(quick, [pick("😂")])).toBe(quick);
});
