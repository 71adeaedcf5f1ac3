/*
 * Draws the look of a text as one letter a unit, so that a row can be compared with its markdown
 * by eye, and checks how runs are cut.
 */
import { LOOK, lookRuns, markdownLook } from "./markdownLook";

const LETTERS = Object.entries(LOOK);

/** One letter a unit: the look's first letter, "." for none, and "+" where looks meet. */
function drawn(text: string): string {
  return Array.from(markdownLook(text), (look) => {
    // The looks' first letters differ, so one letter names one look; a heading with bold in it has
    // two bits and becomes "+".
    const names = LETTERS.filter(([, bit]) => look & bit).map(([name]) => name.charAt(0));
    return names.length > 1 ? "+" : (names[0] ?? ".");
  }).join("");
}

it.each([
  ["## Plan", "mmmhhhh"],
  ["a **b** c", "..mmbmm.."],
  ["[a](x)", "mlmmmm"],
  ["[a]()", "mlmmm"],
  ["a * b*", "......"],
  ["*a b* **a **", "miiim......."],
  ["- a\n10) b\n-c", "mm..mmmm...."],
  ["# **a**", "mm+++++"],
  ["**a\nb**", "......."],
  ["**a *b* c**", "mmbbbbbbbmm"],
])("%j looks like %s", (text, look) => {
  expect(drawn(text)).toBe(look);
});

it("cuts a text where its look changes, also by what is laid over it", () => {
  // Shorter than the text on purpose: units 4 and 5 have no entry and count as 0. Over "ab", bold
  // 2 and 32 make 34.
  const extra = new Uint8Array([0, 0, 32, 32]);
  expect(lookRuns("**ab**", markdownLook("**ab**"), extra)).toEqual([
    { text: "**", look: 1 },
    { text: "ab", look: 34 },
    { text: "**", look: 1 },
  ]);
  expect(lookRuns("", markdownLook(""))).toEqual([]);
});
