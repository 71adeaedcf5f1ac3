/*
 * Pins down the letters, colours and corners of tiles for groups without a picture, edge cases
 * included.
 */
import { defaultTileColors, initialsOf, tileRadius } from "./tileRules";

it.each([
  ["Grønne Naboer på Nørrebro", 2, "GN"],
  ["grønne naboer", 1, "G"],
  ["Fælleshaven", 2, "Fæ"],
  ["#1klub", 2, "1k"],
  ["  🌻 solsikker ", 2, "🌻S"],
  ["ßeta", 1, "SS"],
  ["Å", 2, "Å"],
  ["   ", 2, ""],
] as const)("the initials of %j", (name, count, initials) => {
  expect(initialsOf(name, count)).toBe(initials);
});

it("gives every id a colour of its own, and always the same", () => {
  const first = defaultTileColors(0);
  expect([defaultTileColors(12), defaultTileColors(-12)]).toEqual([first, first]);
  // -5 % 12 is -5 in JavaScript; adding 12 gives place 7.
  expect(defaultTileColors(-5)).toBe(defaultTileColors(7));
  expect(defaultTileColors(71).background).toBe("#D5D3DC");
});

it("rounds a tile's corners by its size", () => {
  // 24 / 4.5 rounds to 5, which the minimum raises to 6.
  expect([24, 36, 48].map(tileRadius)).toEqual([6, 8, 11]);
});
