import type { Place } from "./rowPlaces";
import { NOT_MEASURED, type Measured } from "./useMeasured";

/** What a row leaves to the next one in its place, so that the user sees a single row. */
export interface TabRowMemory {
  scroll: number;
  /** Where the underline stood. */
  bar: Place | null;
  measured: Measured;
}

export function newTabRowMemory(): TabRowMemory {
  return { scroll: 0, bar: null, measured: NOT_MEASURED };
}

/** Held by whoever outlives the row: a screen, or a module for the rows of several screens. */
export interface TabRowMemoryHolder {
  readonly current: TabRowMemory;
}

export function remember(memory: TabRowMemoryHolder, change: Partial<TabRowMemory>): void {
  Object.assign(memory.current, change);
}
