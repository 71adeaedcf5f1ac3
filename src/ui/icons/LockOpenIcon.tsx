import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = [
  "M5 11h14a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2z",
  "M7 11V7a5 5 0 0 1 9.9-1",
];

export function LockOpenIcon({ size = 18, color }: IconProps) {
  return <LineDrawing paths={PATHS} size={size} color={color} />;
}
