import { GuardedCell } from "./GuardedCell";

/**
 * For every list of many uneven rows, such as posts. The defaults keep ten screens of rows on each side and draw ten at
 * a time, which holds up the finger on a slow phone.
 */
export const LONG_LIST = {
  initialNumToRender: 4,
  maxToRenderPerBatch: 1,
  updateCellsBatchingPeriod: 16,
  windowSize: 7,
  CellRendererComponent: GuardedCell,
} as const;
