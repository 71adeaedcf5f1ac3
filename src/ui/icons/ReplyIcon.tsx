import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = ["M20 18v-2a4 4 0 0 0-4-4H4", "M9 17L4 12L9 7"];

export function ReplyIcon({ size = 20, color }: IconProps) {
  return <LineDrawing paths={PATHS} size={size} color={color} />;
}
