import type { TextStyle, ViewStyle } from "react-native";
import { SYSTEM_BAR_GLASS } from "@/ui/layout";

/** Buttons, glyphs and the feedback bulb line up on every kind of header because all of them use these. */

/** The vertical middle of a bar. */
export const BAR_MID = 28;
export const BAR_HEADER_H = 2 * BAR_MID;
/** The side of a header button, whatever the size of its glyph. */
export const HEADER_BUTTON = 36;
export const PAGE_HEADER_TOP = BAR_MID - HEADER_BUTTON / 2;
export const PAGE_HEADER_BOTTOM = 8;
export const PAGE_HEADER_H = PAGE_HEADER_TOP + HEADER_BUTTON + PAGE_HEADER_BOTTOM;
/** The space between a glyph and the edge of its button. */
export const GLYPH_INSET = 6;

/** A slot at the end of a native header. */
export const HEADER_END_ICON: ViewStyle = {
  minWidth: HEADER_BUTTON,
  minHeight: HEADER_BUTTON,
  justifyContent: "center",
  alignItems: SYSTEM_BAR_GLASS ? "center" : "flex-end",
};

/** Moves a glyph towards the start edge, so that its line, not its box, stands at the edge. */
export function pullBearing(distance: number): Pick<TextStyle, "marginStart"> | undefined {
  return SYSTEM_BAR_GLASS ? undefined : { marginStart: -distance };
}
