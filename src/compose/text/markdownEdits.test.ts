/*
 * Checks what formatting tools and Enter do to markdown, with places drawn into the strings
 * instead of counted. "«" and "»" enclose a selection and "|" is a caret, so a row shows text and
 * place together. The helpers turn a drawing into offsets before the call.
 */
import type { ToolId } from "./formatTools";
import { applyMarkdown, continueList } from "./markdownEdits";

/** "[" and "]" are written «» where they stand for the selection. */
function read(marked: string) {
  const start = marked.indexOf("«");
  // The "«" before it leaves the text too, hence the minus one: "a«b»c" gives "abc" with start 1
  // and end 3 - 1 = 2.
  const end = marked.indexOf("»") - 1;
  return { text: marked.replace(/[«»]/g, ""), sel: { start, end } };
}

// A tool's own prefix is taken off, another list's or heading's is replaced. "# " is neither, so
// "## " goes in front of it. A number follows the line above: "9. a" gives "10. ".
it.each<[ToolId, string, string]>([
  ["bold", "a«b»c", "a**«b»**c"],
  ["bold", "x«»", "x**«»**"],
  ["italic", "«ab»", "*«ab»*"],
  ["link", "«Klik» her", "[Klik](«https://») her"],
  ["link", "«»", "[tekst](«https://»)"],
  ["heading", "Pl«a»n", "## Pl«a»n"],
  ["heading", "## P«lan»", "P«lan»"],
  ["heading", "#«»# Plan", "«»Plan"],
  ["heading", "«»- vare", "## «»vare"],
  ["heading", "«»# Plan", "## «»# Plan"],
  ["bullet", "a\nb«»\nc", "a\n- b«»\nc"],
  ["bullet", "* b«»", "b«»"],
  ["numbered", "«»", "1. «»"],
  ["numbered", "3) a\nb«»", "3) a\n4) b«»"],
  ["numbered", "- a\n«»", "- a\n1. «»"],
  ["numbered", "9. a\n- b«»", "9. a\n10. b«»"],
  ["numbered", "1. a\n7. b«»", "1. a\nb«»"],
])("%s turns %j into %j", (tool, before, after) => {
  const { text, sel } = read(before);
  expect(applyMarkdown(text, sel, tool, "tekst")).toEqual(read(after));
});

/** Types Enter at "|". */
function enter(marked: string, reported = marked.indexOf("|")) {
  const caret = marked.indexOf("|");
  const before = marked.replace("|", "");
  const result = continueList(before, `${before.slice(0, caret)}\n${before.slice(caret)}`, reported);
  return result && `${result.text.slice(0, result.caret)}|${result.text.slice(result.caret)}`;
}

it.each([
  ["- a|", "- a\n- |"],
  ["9. a|", "9. a\n10. |"],
  ["3) a|\nb", "3) a\n4) |\nb"],
  ["+ a|", "+ a\n+ |"],
  ["x\n- a|b", "x\n- a\n- |b"],
  ["- a\n- |", "- a\n|"],
  ["- a\n-   |\nb", "- a\n|\nb"],
  ["-| a", null],
  ["|- a", null],
  ["a|", null],
])("Enter in %j gives %j", (before, after) => {
  expect(enter(before)).toBe(after);
});

it("finds the new line, also when the caret is reported behind it already", () => {
  // The caret stood at 3, so 4 is the place behind the new line. There is no newline at 4 in the
  // new text, and the place before it is tried next.
  expect(enter("- a|b", 4)).toBe("- a\n- |b");
});

it("leaves every other change to the list alone", () => {
  // Two units were added here, a letter in the next case, and in the last the newline replaced a
  // letter, so the length stayed 3.
  expect(continueList("- a", "- a\n\n", 3)).toBeNull();
  expect(continueList("- a", "- ab", 3)).toBeNull();
  expect(continueList("- a", "- \n", 3)).toBeNull();
});
