import { LineDrawing, type IconProps } from "./LineDrawing";

const PATHS = [
  "M14.536 21.686a.5.5 0 0 0 .937-.024l6.5-19a.496.496 0 0 0-.635-.635l-19 6.5a.5.5 0 0 0-.024.937l7.93 3.18a2 2 0 0 1 1.112 1.11z",
  "M21.854 2.147L10.914 13.086",
];

export function SendIcon({ size = 18, color }: IconProps) {
  return <LineDrawing paths={PATHS} size={size} color={color} />;
}
