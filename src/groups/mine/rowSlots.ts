/** The height of a row with the gap below it. */
export const STEP = 54;

/** The place of each row in the list, by the id of its group. */
export type Slots = Readonly<Record<number, number>>;

/** `sequence` has the ids of the rows from top to bottom, with commas between. */
export function slotsOf(sequence: string): Slots {
  return Object.fromEntries(sequence.split(",").map((id, slot) => [id, slot]));
}

/** The nearest place for a row whose top is at `top`. */
export function slotAt(top: number, last: number): number {
  "worklet";
  return Math.min(last, Math.max(0, Math.round(top / STEP)));
}

/** Puts a row into another place; those in between make room. */
export function withSlot(slots: Slots, id: number, target: number): Slots {
  "worklet";
  const from = slots[id] ?? target;
  const moved: Record<number, number> = {};
  for (const key in slots) {
    const slot = slots[key] ?? 0;
    if (slot > from && slot <= target) moved[key] = slot - 1;
    else if (slot < from && slot >= target) moved[key] = slot + 1;
    else moved[key] = slot;
  }
  moved[id] = target;
  return moved;
}
