import { StyleSheet, type StyleProp, type TextStyle } from "react-native";
import { DEFAULT_LOOK, getLook } from "./look";

/** The weight of every text that names none. */
export const BODY_WEIGHT = "300";
const BODY_SIZE = 14;

type Weight = TextStyle["fontWeight"];

interface FaceStyle {
  readonly fontFamily: string;
  readonly fontStyle: "normal";
  readonly fontWeight: "normal";
}

/** The face file alone carries weight and slant: asked for either, the platform would thicken or slant it again. */
function faceStyle(fontFamily: string): FaceStyle {
  return { fontFamily, fontStyle: "normal", fontWeight: "normal" };
}

/** One weight's styles: its own face, and the one it is drawn in with the user's bold text. */
function faceStyles(plain: string, bold: string) {
  const italic = (face: string) => faceStyle(face === "Regular" ? "Inter-Italic" : `Inter-${face}Italic`);
  return StyleSheet.create({
    plain: faceStyle(`Inter-${plain}`),
    plainItalic: italic(plain),
    bold: faceStyle(`Inter-${bold}`),
    boldItalic: italic(bold),
  });
}

const BODY_FACE = faceStyles("Light", "Regular");
const REGULAR = faceStyles("Regular", "Medium");
/** Text is never heavier than this, however bold it is asked to be. */
const HEAVIEST = faceStyles("SemiBold", "Bold");

const FACES: ReadonlyMap<string, typeof BODY_FACE> = new Map([
  ["100", faceStyles("ExtraLight", "ExtraLight")],
  ["200", faceStyles("ExtraLight", "Light")],
  [BODY_WEIGHT, BODY_FACE],
  ["400", REGULAR],
  ["normal", REGULAR],
  ["500", faceStyles("Medium", "SemiBold")],
  ["600", HEAVIEST],
  ["700", HEAVIEST],
  ["bold", HEAVIEST],
  ["800", HEAVIEST],
  ["900", HEAVIEST],
]);

/** The face for code that styles text without the client's own `Text`. An unknown weight counts as body text. */
export function interFace(weight: Weight = BODY_WEIGHT, italic = false, bold = getLook().bold): FaceStyle {
  const face = FACES.get(String(weight)) ?? BODY_FACE;
  if (bold) return italic ? face.boldItalic : face.bold;
  return italic ? face.plainItalic : face.plain;
}

export function interFamily(weight: Weight = BODY_WEIGHT, bold = getLook().bold): string {
  return interFace(weight, false, bold).fontFamily;
}

/** The most that the small texts around content grow: on chips, buttons and lines about a post. */
export const CHROME_SCALE = 1.4;

/** For what is read letter by letter, such as code. */
export const MONO = "monospace";

/** Large titles; the screen adds its own size. */
export const DISPLAY = {
  fontFamily: "Neureal-Regular",
  fontWeight: "normal",
  fontStyle: "normal",
} as const satisfies TextStyle;

export const HEADER_TITLE = { fontFamily: "Neureal-Regular", fontSize: 20 } as const satisfies TextStyle;

interface TypesetOptions {
  /** Stands inside another client text, whose size it inherits unless it names its own. */
  nested?: boolean;
  allowFontScaling?: boolean;
  /** The most that the user's text size and the phone's font size together may enlarge the text. */
  maxFontSizeMultiplier?: number | null;
}

interface Typeset {
  style: StyleProp<TextStyle>;
  maxFontSizeMultiplier?: number | null;
}

/** Turns a text's wished style into the one to draw with: the face file for its weight, at the user's text size. */
export function typeset(
  style: StyleProp<TextStyle>,
  look: { scale: number; bold?: boolean } = DEFAULT_LOOK,
  { nested = false, allowFontScaling = true, maxFontSizeMultiplier: cap }: TypesetOptions = {},
): Typeset {
  const { fontFamily, fontWeight, fontStyle, fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};

  let scale = allowFontScaling ? look.scale : 1;
  let platformCap = cap;
  if (scale !== 1 && cap && cap > 0) {
    scale = Math.min(scale, cap);
    // The platform enlarges by the phone's font size on top, so it gets what is left of the cap.
    platformCap = cap / scale;
  }

  let size: TextStyle | undefined;
  if (scale !== 1 && !(nested && fontSize === undefined)) {
    size = { fontSize: (fontSize ?? BODY_SIZE) * scale };
    if (typeof lineHeight === "number") size.lineHeight = lineHeight * scale;
  }

  const face = fontFamily ? undefined : interFace(fontWeight, fontStyle === "italic", look.bold);
  // A list and not one merged style: in a browser, styles made ahead are far quicker to draw than new ones.
  return { style: [style, face, size], maxFontSizeMultiplier: platformCap };
}
