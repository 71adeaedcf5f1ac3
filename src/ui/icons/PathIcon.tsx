import { LineDrawing, type IconProps } from "./LineDrawing";

/** An icon drawn from the caller's own path data, written in a box of 24. */
export function PathIcon({ paths, size = 20, color }: IconProps & { paths: readonly string[] }) {
  return <LineDrawing paths={paths} stroke={2} size={size} color={color} />;
}
