import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = [
  "M19.95 10.05a7 7 0 011.412 7.872 1 1 0 00-.058.787l.675 2.089a1 1 0 01-1.236 1.168l-2.155-.631a1 1 0 00-.745.06 7 7 0 01-7.793-1.445",
  "M2.696 12.708a1 1 0 00-.058-.785 7 7 0 113.518 3.473 1 1 0 00-.744-.061l-2.155.63a1 1 0 01-1.236-1.167z",
];

export function MessagesIcon({ size = 20, color, strokeWidth }: IconProps & { strokeWidth?: number }) {
  return <LineDrawing paths={PATHS} stroke={strokeWidth} size={size} color={color} />;
}
