import { StyleSheet, type StyleProp, type TextStyle } from "react-native";
import { DEFAULT_LOOK, getLook } from "./look";

/** The weight of every text that names none. */
export const BODY_WEIGHT = "300";
const BODY_SIZE = 14;

/** Each weight's face, plain and with the user's bold text. Plain text is never heavier than SemiBold. */
const FACES = {
  "100": ["ExtraLight", "ExtraLight"],
  "200": ["ExtraLight", "Light"],
  "300": ["Light", "Regular"],
  "400": ["Regular", "Medium"],
  normal: ["Regular", "Medium"],
  "500": ["Medium", "SemiBold"],
  "600": ["SemiBold", "Bold"],
  "700": ["SemiBold", "Bold"],
  bold: ["SemiBold", "Bold"],
  "800": ["SemiBold", "Bold"],
  "900": ["SemiBold", "Bold"],
} as const;

type Weight = TextStyle["fontWeight"];

export interface FaceStyle {
  readonly fontFamily: string;
  readonly fontStyle: "normal";
  readonly fontWeight: "normal";
}

/** The face file alone carries weight and slant: asked for either, the platform would thicken or slant it again. */
function faceStyle(fontFamily: string): FaceStyle {
  return Object.freeze({ fontFamily, fontStyle: "normal", fontWeight: "normal" });
}

function faceStyles([plain, bold]: readonly [string, string]) {
  const italic = (face: string) => faceStyle(face === "Regular" ? "Inter-Italic" : `Inter-${face}Italic`);
  return {
    upright: { plain: faceStyle(`Inter-${plain}`), bold: faceStyle(`Inter-${bold}`) },
    italic: { plain: italic(plain), bold: italic(bold) },
  };
}

const FACE_STYLES = new Map(Object.entries(FACES).map(([weight, faces]) => [weight, faceStyles(faces)]));
const BODY_STYLES = faceStyles(FACES[BODY_WEIGHT]);

/** The face for code that styles text without the client's own `Text`. An unknown weight counts as body text. */
export function interFace(weight: Weight = BODY_WEIGHT, italic = false, bold = getLook().bold): FaceStyle {
  const styles = FACE_STYLES.get(String(weight)) ?? BODY_STYLES;
  return styles[italic ? "italic" : "upright"][bold ? "bold" : "plain"];
}

export function interFamily(weight: Weight = BODY_WEIGHT, bold = getLook().bold): string {
  return interFace(weight, false, bold).fontFamily;
}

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
  style: TextStyle;
  maxFontSizeMultiplier?: number | null;
}

/** Turns a text's wished style into the one to draw with: the face file for its weight, at the user's text size. */
export function typeset(
  style: StyleProp<TextStyle>,
  look: { scale: number; bold?: boolean } = DEFAULT_LOOK,
  { nested = false, allowFontScaling = true, maxFontSizeMultiplier: cap }: TypesetOptions = {},
): Typeset {
  const wished: TextStyle = StyleSheet.flatten(style) ?? {};

  let scale = allowFontScaling ? look.scale : 1;
  let platformCap = cap;
  if (scale !== 1 && cap && cap > 0) {
    scale = Math.min(scale, cap);
    // The platform enlarges by the phone's font size on top, so it gets what is left of the cap.
    platformCap = cap / scale;
  }

  const size: TextStyle = {};
  if (scale !== 1 && !(nested && wished.fontSize === undefined)) {
    size.fontSize = (wished.fontSize ?? BODY_SIZE) * scale;
    if (typeof wished.lineHeight === "number") size.lineHeight = wished.lineHeight * scale;
  }

  if (wished.fontFamily) return { style: { ...wished, ...size }, maxFontSizeMultiplier: platformCap };

  const { fontWeight, fontStyle, ...rest } = wished;
  const face = interFace(fontWeight, fontStyle === "italic", look.bold);
  return { style: { ...rest, ...face, ...size }, maxFontSizeMultiplier: platformCap };
}
