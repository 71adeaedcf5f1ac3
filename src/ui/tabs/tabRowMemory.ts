import type { Place } from "./rowPlaces";

export interface MeasuredTabs {
  /** The row's own width. */
  readonly width: number;
  /** By key, the width of a tab's icon, label and badge. */
  readonly natural: Readonly<Record<string, number>>;
}

/** What a row leaves to the next one in its place, so that the user sees a single row. */
export interface TabRowMemory {
  scroll: number;
  /** Where the underline stood. */
  bar: Place | null;
  measured: MeasuredTabs;
}

export function newTabRowMemory(): TabRowMemory {
  return { scroll: 0, bar: null, measured: { width: 0, natural: {} } };
}

/** Held by whoever outlives the row: a screen, or a module for the rows of several screens. */
export interface TabRowMemoryHolder {
  readonly current: TabRowMemory;
}

export function remember(memory: TabRowMemoryHolder, change: Partial<TabRowMemory>): void {
  Object.assign(memory.current, change);
}
