import type { ColorValue } from "react-native";
import FeatherFont from "@expo/vector-icons/Feather";
import { circle } from "./circle";
import { Glyph } from "./Glyph";
import { LineDrawing, type IconStyle } from "./LineDrawing";

export type FeatherName = keyof typeof FeatherFont.glyphMap;

const BELL_FOOT = "M13.73 21a2 2 0 0 1-3.46 0";

/** Icons of the set that are drawn with the client's own line weight, in a box of 24. */
const DRAWINGS: Partial<Record<FeatherName, readonly string[]>> = {
  calendar: [
    "M5 4h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2z",
    "M16 2v4",
    "M8 2v4",
    "M3 10h18",
  ],
  bell: ["M18 8A6 6 0 0 0 6 8c0 7-3 9-3 9h18s-3-2-3-9", BELL_FOOT],
  "bell-off": [
    BELL_FOOT,
    "M18.63 13A17.89 17.89 0 0 1 18 8",
    "M6.26 6.26A5.86 5.86 0 0 0 6 8c0 7-3 9-3 9h14",
    "M18 8a6 6 0 0 0-9.33-5",
    "M1 1l22 22",
  ],
  settings: [
    circle(12, 12, 3),
    "M19.4 15a1.65 1.65 0 0 0 .33 1.82l.06.06a2 2 0 0 1 0 2.83 2 2 0 0 1-2.83 0l-.06-.06a1.65 1.65 0 0 0-1.82-.33 1.65 1.65 0 0 0-1 1.51V21a2 2 0 0 1-2 2 2 2 0 0 1-2-2v-.09A1.65 1.65 0 0 0 9 19.4a1.65 1.65 0 0 0-1.82.33l-.06.06a2 2 0 0 1-2.83 0 2 2 0 0 1 0-2.83l.06-.06a1.65 1.65 0 0 0 .33-1.82 1.65 1.65 0 0 0-1.51-1H3a2 2 0 0 1-2-2 2 2 0 0 1 2-2h.09A1.65 1.65 0 0 0 4.6 9a1.65 1.65 0 0 0-.33-1.82l-.06-.06a2 2 0 0 1 0-2.83 2 2 0 0 1 2.83 0l.06.06a1.65 1.65 0 0 0 1.82.33H9a1.65 1.65 0 0 0 1-1.51V3a2 2 0 0 1 2-2 2 2 0 0 1 2 2v.09a1.65 1.65 0 0 0 1 1.51 1.65 1.65 0 0 0 1.82-.33l.06-.06a2 2 0 0 1 2.83 0 2 2 0 0 1 0 2.83l-.06.06a1.65 1.65 0 0 0-.33 1.82V9a1.65 1.65 0 0 0 1.51 1H21a2 2 0 0 1 2 2 2 2 0 0 1-2 2h-.09a1.65 1.65 0 0 0-1.51 1z",
  ],
  edit: [
    "M11 4H4a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h14a2 2 0 0 0 2-2v-7",
    "M18.5 2.5a2.121 2.121 0 0 1 3 3L12 15l-4 1 1-4 9.5-9.5z",
  ],
  "user-check": ["M16 21v-2a4 4 0 0 0-4-4H5a4 4 0 0 0-4 4v2", circle(8.5, 7, 4), "M17 11l2 2 4-4"],
};

interface FeatherProps {
  name: FeatherName;
  size?: number;
  color: ColorValue;
  style?: IconStyle;
  accessibilityLabel?: string;
}

/** An icon by its name in the Feather set. */
export function Feather({ name, size = 12, ...props }: FeatherProps) {
  const paths = DRAWINGS[name];
  if (paths) return <LineDrawing paths={paths} size={size} {...props} />;
  return <Glyph font={FeatherFont} name={name} size={size} {...props} />;
}
