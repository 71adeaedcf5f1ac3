/*
 * Feeds lists of scroll positions through `afterScroll`, one after the other, and checks whether
 * the header is hidden after the last.
 */
import { afterScroll, headerAtRest } from "./headerTravel";

/**
 * A move of more than 600 counts as a jump: 1100 to 499 is 601, so the header stays as it was.
 */
const VIEW = 600;

function hiddenAfter(positions: number[], popIn = false): boolean {
  const top = { ends: 54, popIn };
  // Each result is the next call's input, so the turning point carries over: at 1000, 1006, 1006,
  // 1012 the repeated position restarts the count, and 6 px hide nothing.
  return positions.reduce((travel, y) => afterScroll(travel, y, VIEW, top), headerAtRest(popIn)).hidden;
}

// The first position is a jump far down, which leaves the header where it was.
it.each([
  ["stays for 8 px down from where the movement began", [1000, 995, 1003], false],
  ["hides after 9 px down", [1000, 995, 1004], true],
  ["stays away for 8 px up", [1000, 1100, 1092], true],
  ["returns after 9 px up", [1000, 1100, 1091], false],
  ["counts anew at every reversal", [1000, 1100, 1095, 1100, 1095], true],
  ["takes an equal position for a turn", [1000, 1006, 1006, 1012], false],
  ["ignores a jump of more than a screen", [1000, 1100, 499], true],
  ["is always shown near the top", [1000, 1100, 54], false],
])("a header %s", (_name, positions, hidden) => {
  expect(hiddenAfter(positions)).toBe(hidden);
});

it.each([
  ["is hidden near the top, whatever the direction", [300, 200, 54], true],
  ["pops in when the user scrolls up further down", [300, 200], false],
  ["stays away after a jump far down", [2000], true],
])("a header that pops in %s", (_name, positions, hidden) => {
  expect(hiddenAfter(positions, true)).toBe(hidden);
});
