import { circle } from "./circle";
import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = [
  circle(18, 5, 3),
  circle(6, 12, 3),
  circle(18, 19, 3),
  "M8.59 13.51L15.42 17.49",
  "M15.41 6.51L8.59 10.49",
];

export function ShareIcon({ size = 20, color }: IconProps) {
  return <LineDrawing paths={PATHS} size={size} color={color} />;
}
