/** The phone has the faces built in (`embedFonts.js`), so text never waits for them. */
export function useAppFonts(): boolean {
  return true;
}
