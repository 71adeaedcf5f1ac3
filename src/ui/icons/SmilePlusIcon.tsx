import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = [
  "M22 11v1a10 10 0 1 1-9-10",
  "M8 14s1.5 2 4 2 4-2 4-2",
  "M9 9h.01",
  "M15 9h.01",
  "M16 5h6",
  "M19 2v6",
];

export function SmilePlusIcon({ size = 20, color }: IconProps) {
  return <LineDrawing paths={PATHS} size={size} color={color} />;
}
