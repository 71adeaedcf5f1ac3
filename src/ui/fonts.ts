/** The phone has the faces built in (`embedFonts.js`); a browser has to be told where they are. */
export function addFonts(): void {}
