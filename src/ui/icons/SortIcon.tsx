import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = ["M21 16L17 20L13 16", "M17 20V4", "M3 8L7 4L11 8", "M7 4V20"];

export function SortIcon({ size = 24, color }: IconProps) {
  return <LineDrawing paths={PATHS} size={size} color={color} />;
}
