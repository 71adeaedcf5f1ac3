/*
 * Takes mentions between their two forms, a name in a field and a token with an id in stored
 * markdown. The main rule is the round trip: text opened for editing and saved again must mean the
 * same people, so what a field couldn't write back stays a token. Names for the tokens come from a
 * saved body's HTML.
 */
import { fromMarkdown, keptMentions, mentionLabels, mentionRuns, toMarkdown, type Mention } from "./mentions";

const ida: Mention = { id: 12, name: "Ida" };
const idaBerg: Mention = { id: 13, name: "Ida Berg" };
const shortIda: Mention = { id: 12, name: "Ida", short: true, full: "Ida Berg" };

it("finds the longest name that stands in the text, and none inside a word", () => {
  const found = (text: string) =>
    mentionRuns(text, [ida, idaBerg]).map(({ text: run, mention }) => (mention ? [run, mention.id] : run));
  // "Ida" also begins "Ida Berg", so the longer name has to be tried first, whatever the order of
  // the list.
  expect(found("@Ida Berg, @Ida og @Idabel")).toEqual([["@Ida Berg", 13], ", ", ["@Ida", 12], " og @Idabel"]);
  // A letter, digit or underscore behind the name makes it another word; an emoji doesn't.
  expect(found("x@Ida @Idaø @Ida_ @Ida1 @Ida😀")).toEqual([
    "x",
    ["@Ida", 12],
    " @Idaø @Ida_ @Ida1 ",
    ["@Ida", 12],
    "😀",
  ]);
  expect(found("")).toEqual([]);
  expect(keptMentions("@Ida Ber", [ida, idaBerg])).toEqual([ida]);
});

// A token right behind a letter would be read as text, so "x@Ida" gains a space; behind "(" or "]"
// none is needed.
it.each<[string, Mention, string]>([
  ["Hej @Ida", ida, "Hej @[12]"],
  ["Hej @Ida", shortIda, "Hej @[12|Ida]"],
  ["x@Ida", ida, "x @[12]"],
  ["(@Ida)@Ida", ida, "(@[12])@[12]"],
  ["@alle!", { id: "alle", name: "alle" }, "@[alle]!"],
])("stores %s", (text, mention, markdown) => {
  expect(toMarkdown(text, [mention])).toBe(markdown);
});

/**
 * 12 and 15 share a name so that the namesake row has two people to confuse.
 */
const NAMES = new Map([
  ["12", "Ida Berg"],
  ["14", "Ida Holm"],
  ["15", "Ida Berg"],
  ["alle", "alle"],
]);
const full = { id: 12, name: "Ida Berg" };

// A label counts only as whole first words: "Id" is none, so the full name is shown. "Ida" for
// both 12 and 14 would be ambiguous, so both are written out.
it.each<[string, string, Mention[]]>([
  ["@[12|Ida]", "@Ida", [shortIda]],
  ["@[12|Ida Berg]", "@Ida Berg", [{ id: 12, name: "Ida Berg", short: true, full: "Ida Berg" }]],
  ["@[12|Id]", "@Ida Berg", [full]],
  ["@[12|Ida] @[14|Ida]", "@Ida Berg @Ida Holm", [full, { id: 14, name: "Ida Holm" }]],
  ["@[alle] @[alle|x]", "@alle @[alle|x]", [{ id: "alle", name: "alle" }]],
  ["a@[12] (@[12]).@[12]", "a@[12] (@Ida Berg).@Ida Berg", [full]],
  ["@[99] @[12345678901234567] @[12|]", "@[99] @[12345678901234567] @[12|]", []],
  [`@[12|${"x".repeat(81)}] @[12|a|b]`, `@[12|${"x".repeat(81)}] @[12|a|b]`, []],
  // Of namesakes, the field couldn't write the second back.
  ["@[12] og @[15] og @[12]", "@Ida Berg og @[15] og @Ida Berg", [full]],
  ["@[12]s bil og @[12]", "@Ida Bergs bil og @Ida Berg", [{ id: 12, name: "Ida Bergs", ending: "s" }, full]],
  ["@[12|Ida]s bil", "@Idas bil", [{ ...shortIda, name: "Idas", ending: "s" }]],
])("opens %s for editing and saves it unchanged", (markdown, text, mentions) => {
  expect(fromMarkdown(markdown, NAMES)).toEqual({ text, mentions });
  const saved = toMarkdown(text, mentions);
  // Labels that are no longer needed are dropped.
  const withoutLabels = (stored: string) => stored.replace(/(@\[\d+)\|Ida?\]/g, "$1]");
  // Saving drops the label "Id" and the shared "Ida", so such labels are taken off both sides
  // before comparing.
  expect(withoutLabels(saved)).toBe(withoutLabels(markdown));
});

it("reads names from a saved body", () => {
  const anchor = (id: number, label: string, classes = "mention") =>
    `<a href="/profil/${id}" class="${classes}" data-user-id="${id}">${label}</a>`;
  // Of person 5's labels the longest is kept. "mentioned" is another class, and a bare "@" leaves
  // no name. Entities are decoded once: "&amp;lt;" becomes "&lt;", not "<".
  const html = [
    anchor(5, "@Rune"),
    anchor(5, "@Rune Sand", "user mention"),
    anchor(5, "@Rune"),
    anchor(6, "@Tom &amp;lt;3"),
    anchor(7, "@Ikke", "mentioned"),
    anchor(8, "@"),
    `<a class="mention" data-mention-all>@alle</a>`,
  ].join(" og ");
  expect([...mentionLabels(html)]).toEqual([
    ["5", "Rune Sand"],
    ["6", "Tom &lt;3"],
    ["alle", "alle"],
  ]);
  expect(mentionLabels(undefined).size).toBe(0);
});
