/*
 * Checks how far a panel rises for a keyboard, up to the room above it.
 */
import { keyboardShift } from "./keyboardShift";

test.each([
  ["no keyboard", 0, 400, 0],
  ["the bottom space already covers the inset", -300, 400, -276],
  ["never closer than 8 to the top inset", -300, 600, -168],
  ["no room at all", -300, 790, 0],
])("%s", (_, lift, panelHeight, expected) => {
  // No room gives -0, which `toBeCloseTo` accepts as 0 but `toBe` would not.
  const shift = keyboardShift(lift, { windowHeight: 800, panelHeight, topInset: 24, bottomInset: 24 });
  expect(shift).toBeCloseTo(expected);
});
