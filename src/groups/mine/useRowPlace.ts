import { Gesture } from "react-native-gesture-handler";
import {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { usePhoneSetting } from "@/ui/usePhoneSetting";
import { slotAt, STEP, withSlot, type Slots } from "./rowSlots";

const GLIDE = 160;
const HELD_SCALE = 1.03;
/** No group has this id. */
export const NONE_HELD = -1;

/** What all rows of the list share. A drag changes it without waiting for the rest of the app. */
export interface Places {
  slots: SharedValue<Slots>;
  /** The id of the group whose row is under the finger. */
  held: SharedValue<number>;
  /** The row was let go in a slot, or with null taken from the finger. */
  onDrop: (id: number, slot: number | null) => void;
}

/** Keeps a row where the list's slots have it, and lets its handle drag it to another one. */
export function useRowPlace(id: number, index: number, last: number, { slots, held, onDrop }: Places) {
  const glide = { duration: usePhoneSetting("reducedMotion") ? 0 : GLIDE };
  const y = useSharedValue(index * STEP);
  const from = useSharedValue(0);
  /** 1 while the row lies above the others. */
  const lift = useSharedValue(0);

  useAnimatedReaction(
    () => slots.get()[id],
    (slot, before) => {
      if (slot === undefined || slot === before || held.get() === id) return;
      y.set(withTiming(slot * STEP, glide));
    },
  );

  const drag = Gesture.Pan()
    // Nothing else wants a touch on the handle; a longer way would leave the touch to the list's scrolling.
    .minDistance(1)
    .onStart(() => {
      if (held.get() !== NONE_HELD) return;
      held.set(id);
      from.set(slots.get()[id] ?? 0);
      lift.set(withTiming(1, glide));
    })
    .onUpdate(({ translationY }) => {
      if (held.get() !== id) return;
      const top = from.get() * STEP + translationY;
      y.set(top);
      const slot = slotAt(top, last);
      if (slots.get()[id] !== slot) slots.set(withSlot(slots.get(), id, slot));
    })
    .onFinalize((_, finished) => {
      if (held.get() !== id) return;
      held.set(NONE_HELD);
      const slot = slots.get()[id] ?? 0;
      y.set(withTiming(slot * STEP, glide));
      lift.set(withTiming(0, glide));
      scheduleOnRN(onDrop, id, finished ? slot : null);
    });

  return {
    drag,
    place: useAnimatedStyle(() => ({
      zIndex: lift.get() > 0 ? 1 : 0,
      transform: [{ translateY: y.get() }, { scale: 1 + (HELD_SCALE - 1) * lift.get() }],
    })),
    shadow: useAnimatedStyle(() => ({ opacity: lift.get() })),
  };
}
