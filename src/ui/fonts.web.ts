const UPRIGHT = ["ExtraLight", "Light", "Regular", "Medium", "SemiBold", "Bold"].map(
  (face) => `Inter-${face}`,
);
const ITALIC = [
  "ExtraLightItalic",
  "LightItalic",
  "Italic",
  "MediumItalic",
  "SemiBoldItalic",
  "BoldItalic",
].map((face) => `Inter-${face}`);
const DISPLAY = "Neureal-Regular";

/** What nearly every screen shows; the browser loads the other faces when a text first needs them. */
const USUAL = ["Inter-Light", "Inter-Regular", "Inter-Medium", "Inter-SemiBold", DISPLAY];

const LATIN =
  "U+0-FF,U+131,U+152-153,U+2BB-2BC,U+2C6,U+2DA,U+2DC,U+2000-206F,U+20AC,U+2122,U+2191,U+2193,U+2212";
const OTHER_LATIN = "U+100-2BA,U+2BD-2C5,U+2C7-2CC,U+2CE-2D7,U+2DD-2FF,U+1E00-1EFF,U+20A0-20AB,U+20AD-20C0";

/**
 * Three parts under one name; the last that has a letter draws it. Until its file has come, the first does: a face of
 * the browser's own, stretched to the client's measures, so that text shows at once and doesn't jump.
 */
function faceRules(name: string): string {
  const file = `${process.env.EXPO_BASE_URL ?? ""}/fonts/${name}`;
  return `
    @font-face { font-family: "${name}"; src: local("Arial"), local("Roboto"), local("Liberation Sans");
      size-adjust: 105%; ascent-override: 92.3%; descent-override: 23%; line-gap-override: 0% }
    @font-face { font-family: "${name}"; src: url("${file}-ext.woff2"); font-display: swap; unicode-range: ${OTHER_LATIN} }
    @font-face { font-family: "${name}"; src: url("${file}.woff2"); font-display: swap; unicode-range: ${LATIN} }`;
}

export function addFonts(): void {
  const style = document.createElement("style");
  style.textContent = [...UPRIGHT, ...ITALIC, DISPLAY].map(faceRules).join("");
  document.head.append(style);
  for (const name of USUAL)
    document.fonts.load(`1em "${name}"`).catch(() => {
      // Without a network, the browser's own face stays.
    });
}
