interface Limits {
  from?: number;
  to?: number;
  /** The shape of what doesn't tell its size. */
  otherwise: number;
}

/** The width of a picture or a film divided by its height, no narrower and no wider than its place allows. */
export function shapeOf(
  { width, height }: { width: number | null; height: number | null },
  { from = 0, to = Infinity, otherwise }: Limits,
): number {
  return width && height ? Math.min(Math.max(width / height, from), to) : otherwise;
}
