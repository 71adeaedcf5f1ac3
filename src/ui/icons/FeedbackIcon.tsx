import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = [
  "M9 16c0-2.4-4.5-3.8-4.5-7a7.5 7.5 0 0 1 15 0c0 3.2-4.5 4.6-4.5 7",
  "M12 4.5a4 4 0 0 1 4 4",
  "M9 16h6v4.5a1.5 1.5 0 0 1-1.5 1.5h-3A1.5 1.5 0 0 1 9 20.5z",
  "M9 19h6",
];

/** A light bulb whose line is 1.5 px on screen at every size. */
export function FeedbackIcon({ size = 24, color }: IconProps) {
  return <LineDrawing paths={PATHS} stroke={36 / size} size={size} color={color} />;
}
