import type { ColorValue } from "react-native";
import IoniconFont from "@expo/vector-icons/Ionicons";
import { Glyph } from "./Glyph";
import { LineDrawing, type IconStyle } from "./LineDrawing";

export type IoniconName = keyof typeof IoniconFont.glyphMap;

const ARROW_UP = ["M112 244L256 100L400 244", "M256 120V412"];
const ARROW_DOWN = ["M112 268L256 412L400 268", "M256 392V100"];

/** Icons of the set that are drawn with the client's own line weight, in a box of 512. */
const DRAWINGS: Partial<Record<IoniconName, readonly string[]>> = {
  "chevron-back": ["M328 112L184 256L328 400"],
  "chevron-forward": ["M184 112L328 256L184 400"],
  "chevron-up": ["M112 328L256 184L400 328"],
  "chevron-down": ["M112 184L256 328L400 184"],
  "chevron-expand": ["M136 208L256 104L376 208", "M136 304L256 408L376 304"],
  "arrow-up": ARROW_UP,
  "arrow-up-outline": ARROW_UP,
  "arrow-down": ARROW_DOWN,
  "arrow-down-outline": ARROW_DOWN,
  menu: ["M88 152H424", "M88 256H424", "M88 360H424"],
  "link-outline": [
    "M208 352H144a96 96 0 0 1 0-192h64",
    "M304 160h64a96 96 0 0 1 0 192h-64",
    "M163.29 256h187.42",
  ],
  close: ["M368 368L144 144", "M368 144L144 368"],
  pencil: [
    "M364.13 125.25L87 403l-23 45 44.99-23 277.76-277.13-22.62-22.62z",
    "M420.69 68.69l-22.62 22.62 22.62 22.63 22.62-22.63a16 16 0 0 0 0-22.62 16 16 0 0 0-22.62 0z",
  ],
};

interface IoniconsProps {
  name: IoniconName;
  size?: number;
  color: ColorValue;
  style?: IconStyle;
  accessibilityLabel?: string;
}

/** An icon by its name in the Ionicons set. */
export function Ionicons({ name, size = 12, ...props }: IoniconsProps) {
  const paths = DRAWINGS[name];
  if (paths) return <LineDrawing paths={paths} box={512} size={size} {...props} />;
  return <Glyph font={IoniconFont} name={name} size={size} {...props} />;
}
