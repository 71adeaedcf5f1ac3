import { useRef, useState } from "react";
import { Gesture } from "react-native-gesture-handler";
import { useSharedValue } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useTouchGuard } from "@/ui/floating/useTouchGuard";
import { ImpactFeedbackStyle, impactAsync, selectionAsync } from "@/ui/haptics";
import { useLatest } from "@/ui/useLatest";
import { faceAt, type BarFrame } from "./barPlacement";

const HOLD_MS = 320;
/** A browser makes a click of every touch, as soon as it has ended. */
const CLICK_FOLLOWS_MS = 100;

interface HoldAndSlide {
  /** The finger has rested; `top` is the touched element's upper edge in the window. */
  onHold: (top: number) => void;
  /** The finger has left the screen over a cell of the bar. */
  onChoose: (cell: number) => void;
}

/** A finger that holds an element to open a bar of reactions, and may slide onto one without leaving the screen. */
export function useHoldAndSlide({ onHold, onChoose }: HoldAndSlide) {
  const { begin, acts } = useTouchGuard();
  const [hovered, setHovered] = useState<number | null>(null);
  // These two follow the finger, and never wait for the rest of the app.
  const frame = useSharedValue<BarFrame | null>(null);
  const cell = useSharedValue<number | null>(null);

  const holding = useRef(false);

  const held = useLatest((top: number) => {
    holding.current = true;
    if (!acts()) return;
    impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    onHold(top);
  });
  const moved = useLatest((over: number | null) => {
    if (!acts()) return;
    setHovered(over);
    if (over !== null) selectionAsync().catch(() => {});
  });
  const lifted = useLatest((over: number | null) => {
    setTimeout(() => {
      holding.current = false;
    }, CLICK_FOLLOWS_MS);
    if (!acts()) return;
    setHovered(null);
    if (over !== null) onChoose(over);
  });

  const gesture = Gesture.Pan()
    .activateAfterLongPress(HOLD_MS)
    .onBegin(() => {
      frame.set(null);
      cell.set(null);
      scheduleOnRN(begin);
    })
    .onStart(({ absoluteY, y }) => {
      scheduleOnRN(held, absoluteY - y);
    })
    .onUpdate((finger) => {
      const over = faceAt(frame.get(), finger);
      if (over === cell.get()) return;
      cell.set(over);
      scheduleOnRN(moved, over);
    })
    .onEnd((_, finished) => {
      scheduleOnRN(lifted, finished ? cell.get() : null);
    });

  return {
    gesture,
    hovered,
    /** Whether a press is nothing but the end of this gesture. */
    takesPress: () => holding.current,
    /** Where the bar stands that the finger may slide over; null while there is none. */
    setFrame: (place: BarFrame | null) => frame.set(place),
  };
}
