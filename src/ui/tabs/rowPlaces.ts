export interface Place {
  readonly x: number;
  readonly width: number;
}

/**
 * Where boxes of these widths stand side by side. Reckoned, not measured: a browser tells of a box's new size, but
 * not that it has moved because one before it grew.
 */
export function rowPlaces(widths: readonly number[], gap: number, start = 0): Place[] {
  let x = start;
  return widths.map((width) => {
    const place = { x, width };
    x += width + gap;
    return place;
  });
}
