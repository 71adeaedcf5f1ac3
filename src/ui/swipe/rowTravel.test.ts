/*
 * Checks the arithmetic of a swiped row: where it stands under the finger, where it rests when let
 * go, and when a pull counts as full.
 */
import { isFullSwipe, PANEL, restOf, rowAt } from "./rowTravel";

const both = { left: true, right: true };

test("a row follows slowly, catches up behind its left panel, and stops at the right one", () => {
  expect(rowAt(0, 80, both)).toBe(50);
  // The finger's way gives 106 after friction; the 10 beyond the panel count as 10 / 0.625 = 16.
  expect(rowAt(0, 1.6 * (PANEL + 10), both)).toBeCloseTo(PANEL + 16);
  expect(rowAt(0, -400, both)).toBe(-PANEL);
  expect(rowAt(PANEL, -1.6 * PANEL, both)).toBeCloseTo(0);
});

test("a row doesn't move where it has no panel", () => {
  expect([rowAt(0, 400, { left: false, right: true }), rowAt(0, -400, { left: true, right: false })]).toEqual(
    [0, 0],
  );
  expect(restOf(0, 400, 0, { left: false, right: true })).toBe(0);
});

// The limit is 60 after friction, and must be passed: 96 / 1.6 is exactly 60, so the row closes.
// At speed 800, a move of 60 counts as 100, giving 62.5.
test.each([
  ["just short of the panel", 0, 96, 0, 0],
  ["far enough", 0, 97, 0, PANEL],
  ["short but fast", 0, 60, 800, PANEL],
  ["to the other side", 0, -97, 0, -PANEL],
  ["back a little", PANEL, -50, 0, PANEL],
  ["back", PANEL, -97, 0, 0],
])("let go %s", (_, from, moved, velocity, rest) => {
  expect(restOf(from, moved, velocity, both)).toBe(rest);
});

test("an unmeasured row has no line to cross", () => {
  // For a width of 390 the line is at 214.5, between 210 and 220.
  expect([isFullSwipe(300, 0), isFullSwipe(210, 390), isFullSwipe(220, 390)]).toEqual([false, false, true]);
});
