import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = ["M21 15a2 2 0 0 1-2 2H7l-4 4V5a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2z"];

export function CommentIcon({ size = 20, color }: IconProps) {
  return <LineDrawing paths={PATHS} size={size} color={color} />;
}
