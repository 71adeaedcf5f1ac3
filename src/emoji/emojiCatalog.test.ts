/*
 * Builds the catalog from the real emoji table and pins its search order, its size and its
 * shortcodes. A change to the table can therefore call for new numbers or matches here.
 */
import { buildEmojiCatalog } from "./emojiCatalog";
import table from "./emojiTable.json";

const { byCategory, search, resolveShortcodes } = buildEmojiCatalog(table);
const found = (query: string, limit?: number) => search(query, limit).map(({ char }) => char);

test.each([
  // Whole words count first, by how early they stand.
  { query: "hjerte", finds: "💘 💝 💖" },
  { query: "  GLAD ", finds: "😈 😻 😀" },
  { query: "thumbs", finds: "👍 👎" },
  { query: "kaffe", finds: "☕" },
  // The emoji's own name comes before any word.
  { query: "heart", finds: "❤️" },
  // The same words as they are typed without Danish letters.
  { query: "ojne", finds: "👀" },
])("$query finds $finds", ({ query, finds }) => {
  // The number of emojis expected is also the limit, so only the first matches are compared and
  // later ones don't matter.
  const wanted = finds.split(" ");
  expect(found(query, wanted.length)).toEqual(wanted);
});

// Several words are looked up as one run of text. The red heart has "rødt hjerte" among its terms,
// so "hjerte rødt" finds nothing.
test("a search without words shows the beginning of the table, and one without matches nothing", () => {
  expect(found(" ")).toHaveLength(30);
  expect(found("", 2)).toEqual(["😀", "😃"]);
  expect(found("hjerte rødt")).toEqual([]);
  expect(found("hjerte", 100)).toContain("❤️");
  expect(found("+1")).toContain("👍");
});

test("every emoji is there once, in the categories of the picker", () => {
  const all = [...byCategory.values()].flat();
  expect([...byCategory.values()].map((entries) => entries.length)).toEqual([
    171, 388, 160, 131, 219, 85, 266, 224, 270,
  ]);
  // The nine counts add up to 1914, so as many different characters and shortcodes mean that none
  // occurs twice.
  expect(new Set(all.map(({ char }) => char)).size).toBe(1914);
  expect(new Set(all.map(({ shortcode }) => shortcode)).size).toBe(1914);
  expect(all.find(({ char }) => char === "\u2764\uFE0F")).toEqual({
    char: "❤️",
    shortcode: "heart",
    category: "smileys",
    terms: "rødt hjerte følelse kærlighed rodt red emotion love",
  });
});

// `:nowhere:` is unknown and disappears, while `:Heart:` stays because capitals don't count as a
// shortcode. In 12:30:45 the `:30:` looks like one, but has no letter and is kept.
test("shortcodes become characters, and times of day stay", () => {
  expect(resolveShortcodes("Godt :+1: :heart::nowhere: :Heart: kl. 12:30:45")).toBe(
    "Godt 👍 ❤️ :Heart: kl. 12:30:45",
  );
});
