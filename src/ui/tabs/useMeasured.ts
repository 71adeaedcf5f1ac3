import { useState } from "react";

/** What a row of tabs or options takes up on screen. */
export interface Measured {
  /** The row's own width. */
  readonly width: number;
  /** By key, the width of what stands in a tab. */
  readonly natural: Readonly<Record<string, number>>;
}

export const NOT_MEASURED: Measured = { width: 0, natural: {} };

export function useMeasured(before = NOT_MEASURED) {
  const [measured, setMeasured] = useState(before);
  const measureRow = (width: number) => {
    setMeasured((last) => (last.width === width ? last : { ...last, width }));
  };
  const measureTab = (key: string, width: number) => {
    setMeasured((last) =>
      last.natural[key] === width ? last : { ...last, natural: { ...last.natural, [key]: width } },
    );
  };
  return { measured, measureRow, measureTab };
}

/** The widths in the order of the keys; null until each is known. */
export function inOrder({ width, natural }: Measured, keys: readonly string[]): number[] | null {
  const widths = keys.flatMap((key) => natural[key] ?? []);
  return width > 0 && widths.length === keys.length ? widths : null;
}
