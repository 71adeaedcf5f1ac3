/*
 * Fixes where the reaction bar lands and which of its cells a finger points at. The expected
 * numbers follow from a bar that is 48 high and, with 7 cells, 288 wide.
 */
import { faceAt, placeBar } from "./barPlacement";

const bounds = { windowWidth: 390, top: 28, bottom: 800 };

// Aligned to the end, left is 300 + 80 - 288 = 92; aligned to the start, 300 is cut to 390 - 8 -
// 288 = 94. In a window of 280 that limit is -16, so the margin of 8 wins.
test.each([
  { case: "above its target", x: 20, y: 400, align: "start", left: 20, top: 344 },
  { case: "flush with the right edge", x: 300, y: 400, align: "end", left: 92, top: 344 },
  { case: "held in the window", x: 300, y: 400, align: "start", left: 94, top: 344 },
  { case: "over a target at the top", x: 20, y: 40, align: "start", left: 20, top: 28 },
  { case: "over a target below the screen", x: 20, y: 1000, align: "start", left: 20, top: 752 },
  {
    case: "in a window narrower than itself",
    x: 20,
    y: 400,
    align: "end",
    windowWidth: 280,
    left: 8,
    top: 344,
  },
] as const)("the bar stands $case", ({ x, y, align, left, top, ...narrow }) => {
  const target = { x, y, width: 80, height: 30 };
  expect(placeBar(target, 7, align, { ...bounds, ...narrow })).toEqual({ left, top });
});

test("a finger points at a cell from above the bar down to its lower edge, once it has moved", () => {
  const frame = { left: 20, top: 344, cells: 7 };
  const at = (absoluteX: number, absoluteY: number, translationX = 8) =>
    faceAt(frame, { absoluteX, absoluteY, translationX, translationY: 0 });
  // Both limits count as inside: 304 is 40 above the bar's top, and 392 is its lower edge.
  expect([at(24, 344), at(64, 304), at(303, 392)]).toEqual([0, 1, 6]);
  // Each point is just one unit past a limit, the last by having moved 7 instead of 8.
  expect([at(23, 350), at(304, 350), at(64, 303), at(64, 393), at(64, 350, 7)]).toEqual([
    null,
    null,
    null,
    null,
    null,
  ]);
  expect(faceAt(null, { absoluteX: 64, absoluteY: 350, translationX: 9, translationY: 0 })).toBeNull();
});
