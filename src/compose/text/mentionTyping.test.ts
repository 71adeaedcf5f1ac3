/*
 * Follows a mention through a plain field: noticing that one is typed, putting the chosen person
 * in, and shortening the name when its end is deleted. Names alone can look right and mean the
 * wrong person, so picks are also compared as stored markdown, where ids show. Caret places are
 * drawn as "|" in the picking tests.
 */
import { mentionAllRank, mentionQuery, pickMention, trimMention } from "./mentionTyping";
import { toMarkdown, type Mention } from "./mentions";

const shortIda: Mention = { id: 3, name: "Ida", short: true, full: "Ida Berg" };
const idaBerg: Mention = { id: 4, name: "Ida Berg" };

// The "@" must follow a space, a newline, "(" or nothing, and a space ends the query. Thirty
// characters still count, 31 don't.
it.each([
  ["Hej @ru", { start: 4, query: "ru" }],
  ["Hej\n@", { start: 4, query: "" }],
  ["(@Åse-M.", { start: 1, query: "Åse-M." }],
  ["mail@ru", null],
  ["@Ida Be", null],
  [`Hej @${"x".repeat(30)}`, { start: 4, query: "x".repeat(30) }],
  [`@${"x".repeat(31)}`, null],
])("sees whether a mention is being typed in %j", (text, expected) => {
  expect(mentionQuery(text, text.length)).toEqual(expected);
  // What stands behind the caret has no say.
  expect(mentionQuery(`${text} bagefter`, text.length)).toEqual(expected);
});

/** Picks somebody where "|" stands. */
function pick(marked: string, mentions: Mention[], choice: { id: number; name: string }) {
  const caret = marked.indexOf("|");
  const text = marked.replace("|", "");
  const query = mentionQuery(text, caret);
  if (!query) throw new Error(`No mention is being typed in ${marked}`);
  const picked = pickMention(text, query, caret, mentions, choice);
  const shown = `${picked.text.slice(0, picked.caret)}|${picked.text.slice(picked.caret)}`;
  // The stored form tells whose id each name carries.
  return [shown, toMarkdown(picked.text, picked.mentions)];
}

it("puts a chosen person into the text and leaves everybody else who they are", () => {
  expect(pick("Hej @ru|", [], { id: 7, name: "Rune Sand" })).toEqual(["Hej @Rune Sand |", "Hej @[7] "]);
  expect(
    pick("@Idas bil: @i|", [{ ...shortIda, name: "Idas", ending: "s" }], { id: 3, name: "Ida Berg" }),
  ).toEqual(["@Idas bil: @Ida Berg |", "@[3|Ida]s bil: @[3] "]);
  expect(pick("@Ida, @i| og @Ida", [shortIda], { id: 5, name: "Ida" })).toEqual([
    "@Ida Berg, @Ida | og @Ida Berg",
    "@[3], @[5]  og @[3]",
  ]);
});

it("tells two people with the same name apart", () => {
  // Person 4 already stands there by the whole name and can't be told apart by a longer one, so
  // the new person is written by id.
  expect(pick("@Ida Berg og @i|", [idaBerg], { id: 5, name: "Ida Berg" })).toEqual([
    "@Ida Berg og @[5] |",
    "@[4] og @[5] ",
  ]);
  // Person 3 can't be written out, because "Ida Berg" is person 4 here; the short mention becomes
  // a token instead.
  expect(pick("@Ida og @Ida Berg og @i|", [shortIda, idaBerg], { id: 5, name: "Ida" })).toEqual([
    "@[3] og @Ida Berg og @Ida |",
    "@[3] og @[4] og @[5] ",
  ]);
  // The first was only looked at: the second takes the place.
  expect(pick("@Ida|", [{ id: 4, name: "Ida" }], { id: 5, name: "Ida" })).toEqual(["@Ida |", "@[5] "]);
});

it("shortens a mention when its end is deleted", () => {
  const trim = (before: string, after: string, mentions: Mention[] = [idaBerg]) =>
    trimMention(before, after, mentions);
  expect(trim("Hej @Ida Berg!", "Hej @Ida Ber!")).toEqual({
    text: "Hej @Ida!",
    caret: 8,
    mentions: [idaBerg, { id: 4, name: "Ida", short: true, full: "Ida Berg" }],
    name: "Ida",
  });
  // An ending goes first.
  const genitive = { id: 4, name: "Ida Bergs", ending: "s" };
  // Without its "s" the name is the whole one again, so the new mention isn't marked short.
  expect(trim("@Ida Bergs bil", "@Ida Berg bil", [genitive])).toMatchObject({
    text: "@Ida Berg bil",
    mentions: [genitive, idaBerg],
  });
  // Somebody else is called that already.
  expect(trim("@Ida Berg @Ida", "@Ida Ber @Ida", [idaBerg, shortIda])).toEqual({
    text: " @Ida",
    caret: 0,
    mentions: [idaBerg, shortIda],
  });
  const others: [string, string, Mention[]?][] = [
    ["@Ida Berg", "Ida Berg"],
    ["@Ida Berg x", "@Ida Berg "],
    ["@Ida Berg", "@Ida Be"],
    ["@Ida", "@Id", [{ id: 4, name: "Ida" }]],
    ["@alle her", "@alle he", [{ id: "alle", name: "alle her" }]],
    ["@Ida Berg", "@Ida Bergs"],
  ];
  // In turn: the "@" itself went, the letter stood outside the mention, two units went, no word
  // would be left, everyone has no shorter name, and a letter was added.
  expect(others.map((edit) => trim(...edit))).toEqual(others.map(() => null));
});

// Typed in full, "alle" comes first even with nobody else found. A part of it comes last, and only
// below people.
it.each<[string, boolean, number, string | null]>([
  ["AL", true, 2, "last"],
  ["alle", true, 0, "first"],
  ["al", true, 0, null],
  ["", true, 2, null],
  ["allerede", true, 2, null],
  ["alle", false, 2, null],
])("offers everyone for %j (allowed: %s, people: %i): %s", (query, allowed, people, rank) => {
  expect(mentionAllRank(query, allowed, people)).toBe(rank);
});
