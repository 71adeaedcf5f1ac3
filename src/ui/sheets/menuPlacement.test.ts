/*
 * Checks where a context menu's bar and list land around elements in the middle, at the edges,
 * partly off screen or too tall, each place written as [left, top].
 */
import { MENU_WIDTH, placeMenu } from "./menuPlacement";

/**
 * With the gap of 8, places run from 32 down to 776, which leaves 744 to share.
 */
const WINDOW = { width: 400, height: 800, topInset: 24, bottomInset: 16 };

// In the middle, the bar's top is 300 - 48 - 10 = 242 and the list's is 360 + 10 = 370.
test.each([
  ["in the middle", { x: 20, y: 300, width: 360, height: 60 }, 6, 3, { bar: [28, 242], list: [28, 370] }],
  [
    "near the top: both slide down",
    { x: 0, y: 40, width: 400, height: 60 },
    6,
    3,
    { bar: [12, 32], list: [12, 160] },
  ],
  [
    "near the bottom: both slide up",
    { x: 0, y: 700, width: 400, height: 60 },
    6,
    3,
    { bar: [12, 510], list: [12, 638] },
  ],
  ["too tall", { x: 0, y: 10, width: 400, height: 780 }, 6, 3, { bar: [12, 32], list: [12, 638] }],
  [
    "at the right edge",
    { x: 380, y: 300, width: 20, height: 20 },
    6,
    3,
    { bar: [140, 242], list: [158, 330] },
  ],
  [
    "and more actions than fit",
    { x: 0, y: 300, width: 400, height: 60 },
    6,
    20,
    { bar: [12, 32], list: [12, 90] },
  ],
  ["without a bar", { x: 0, y: 40, width: 400, height: 60 }, 0, 3, { list: [12, 110] }],
  ["half off the screen", { x: -50, y: -30, width: 100, height: 60 }, 0, 1, { list: [12, 72] }],
] as const)("an element %s", (_, element, reactions, actions, expected) => {
  // A bar place comes back even for 0 reactions; `toMatchObject` lets that case leave it out.
  const { bar, list } = placeMenu(element, { reactions, actions, width: MENU_WIDTH }, WINDOW);
  const places = { bar: [bar.left, bar.top], list: [list.left, list.top] };
  expect(places).toMatchObject(expected);
});
