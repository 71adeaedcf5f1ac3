import { circle } from "./circle";
import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = [circle(10.36, 10.36, 7.36), "M15.86 15.86L21 21"];

export function SearchIcon({ size = 24, color }: IconProps) {
  return <LineDrawing paths={PATHS} size={size} color={color} />;
}
