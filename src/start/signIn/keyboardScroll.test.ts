/*
 * Checks the three outcomes of the scroll sum: no scrolling, just enough to show the end, and a
 * stop at the block's start.
 */
import { scrollAboveKeyboard } from "./keyboardScroll";

const screen = { viewportHeight: 740, keyboardHeight: 300, topInset: 24 };

// The keyboard leaves 740 - 300 = 440 visible. An end at 500 needs 500 + 12 - 440 = 72; one at 900
// needs 472, but the start allows only 290 - 24 - 16 = 250.
test.each([
  { what: "ends above the keyboard already", block: { top: 200, bottom: 400 }, y: 0 },
  { what: "ends under it", block: { top: 290, bottom: 500 }, y: 72 },
  { what: "is taller than what is left", block: { top: 290, bottom: 900 }, y: 250 },
])("what $what is scrolled by $y", ({ block, y }) => {
  expect(scrollAboveKeyboard({ ...screen, block })).toBe(y);
});
