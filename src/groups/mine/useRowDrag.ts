import { useLayoutEffect, useState } from "react";
import { Gesture } from "react-native-gesture-handler";
import { makeMutable, useSharedValue, withTiming, type SharedValue } from "react-native-reanimated";
import { scheduleOnRN, scheduleOnUI } from "react-native-worklets";
import { useLatest } from "@/ui/useLatest";
import { usePhoneSetting } from "@/ui/usePhoneSetting";
import { slotAt, STEP, withSlot } from "./rowSlots";

const GLIDE = 160;
/** No group has this id. */
const NONE_HELD = -1;

/** Where a row is on the screen. */
export interface RowPlace {
  top: SharedValue<number>;
  /** 1 while the row lies above the others. */
  lift: SharedValue<number>;
}

/**
 * Keeps each row where the list has it, and gives the one gesture that drags them all: it must stand over the whole
 * list. A drag asks only for the rows that move, so their number costs it nothing.
 *
 * `drop` says whether the list takes the row's new slot. When it doesn't, the rows go back.
 */
export function useRowDrag(ids: readonly number[], drop: (id: number, slot: number) => boolean) {
  const duration = usePhoneSetting("reducedMotion") ? 0 : GLIDE;
  const { places, sequence } = useRows(ids);
  /** The rows from top to bottom, as the finger has them. */
  const order = useSharedValue(sequence);
  const held = useSharedValue(NONE_HELD);
  const from = useSharedValue(0);

  const arrange = (next: readonly number[]) => {
    "worklet";
    const before = order.get();
    order.set(next);
    next.forEach((id, slot) => {
      if (id !== before[slot] && id !== held.get())
        places[id]?.top.set(withTiming(slot * STEP, { duration }));
    });
  };
  const follow = useLatest(() => scheduleOnUI(arrange, sequence));
  useLayoutEffect(follow, [follow, sequence]);
  const onDrop = useLatest((id: number, slot: number | null) => {
    if (slot === null || !drop(id, slot)) follow();
  });

  const drag = Gesture.Pan()
    // Nothing else wants a touch on a handle; a longer way would leave the touch to the list's scrolling.
    .minDistance(1)
    .onBegin(({ y }) => from.set(slotAt(y, order.get().length)))
    .onStart(() => {
      const id = order.get()[from.get()] ?? NONE_HELD;
      held.set(id);
      places[id]?.lift.set(withTiming(1, { duration }));
    })
    .onUpdate(({ translationY }) => {
      const id = held.get();
      const top = from.get() * STEP + translationY;
      places[id]?.top.set(top);
      const slot = slotAt(top + STEP / 2, order.get().length);
      if (order.get()[slot] !== id) arrange(withSlot(order.get(), id, slot));
    })
    .onFinalize((_, finished) => {
      const id = held.get();
      if (id === NONE_HELD) return;
      held.set(NONE_HELD);
      const slot = order.get().indexOf(id);
      places[id]?.top.set(withTiming(slot * STEP, { duration }));
      places[id]?.lift.set(withTiming(0, { duration }));
      scheduleOnRN(onDrop, id, finished ? slot : null);
    });
  return { drag, places };
}

/** The ids, the same array until one changes, and a place for each row as long as it is in the list. */
function useRows(ids: readonly number[]) {
  const [rows, setRows] = useState(() => ({ sequence: ids, places: placesOf(ids, {}) }));
  if (ids.join() !== rows.sequence.join()) setRows({ sequence: ids, places: placesOf(ids, rows.places) });
  return rows;
}

type Places = Readonly<Record<number, RowPlace>>;

function placesOf(ids: readonly number[], before: Places): Places {
  return Object.fromEntries(
    ids.map((id, slot) => [id, before[id] ?? { top: makeMutable(slot * STEP), lift: makeMutable(0) }]),
  );
}
