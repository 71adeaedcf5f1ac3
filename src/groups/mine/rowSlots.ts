/** The height of a row with the gap below it. */
export const STEP = 54;

/** The slot in which a height lies. */
export function slotAt(y: number, count: number): number {
  "worklet";
  return Math.min(count - 1, Math.max(0, Math.floor(y / STEP)));
}

/** Puts a row into another slot; those in between make room. */
export function withSlot(order: readonly number[], id: number, slot: number): number[] {
  "worklet";
  const moved = order.filter((other) => other !== id);
  moved.splice(slot, 0, id);
  return moved;
}
