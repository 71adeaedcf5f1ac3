export interface Size {
  width: number;
  height: number;
}

/** How many pixels a picture may have on its longest side, whichever that is, or in its width alone. */
export interface SizeLimit {
  side: "longest" | "width";
  most: number;
}

/** The side to which a larger picture is scaled, and which the other follows; null when it is small enough. */
export function scaledDown(
  { width, height }: Size,
  { side, most }: SizeLimit,
): { width: number } | { height: number } | null {
  const isWidth = side === "width" || width >= height;
  if ((isWidth ? width : height) <= most) return null;
  return isWidth ? { width: most } : { height: most };
}
