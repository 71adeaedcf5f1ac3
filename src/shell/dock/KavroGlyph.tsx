import type { ColorValue } from "react-native";
import { LineDrawing } from "@/ui/icons/LineDrawing";

const PATHS = ["M7 3.8V20.2", "M7 12C12.6 11.6 15.6 8.6 17 4.4", "M7 12C12.6 12.4 15.6 15.4 17 19.6"];

/** The app's own letter, as on its icon. */
export function KavroGlyph({ size, color }: { size: number; color: ColorValue }) {
  return <LineDrawing paths={PATHS} stroke={3.2} size={size} color={color} />;
}
