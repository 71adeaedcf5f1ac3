/*
 * Checks titles against the room between two word buttons.
 */
import { titleFits } from "./titleFits";

const DANISH = ["Tilføj deltagere", ["Annullér", "Tilføj"]] as const;
const GREENLANDIC = ["Peqataasunik ilanngussigit", ["Unitsiguk", "Ilanngukkiuk"]] as const;

// First row: 16 letters need 152, and 390 - 2 * (8 * 9 + 32) leaves 182.
test.each([
  [DANISH, 390, 1, true],
  [DANISH, 320, 1.3, false],
  [GREENLANDIC, 390, 1, false],
  [GREENLANDIC, 800, 1.3, true],
])("%j at %i points and text size %f", ([title, buttons], width, scale, fits) => {
  expect(titleFits(title, buttons, width, scale)).toBe(fits);
});
