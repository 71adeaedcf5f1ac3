import { useEffect, useRef } from "react";
import { Gesture } from "react-native-gesture-handler";
import { useSharedValue, withSpring, withTiming } from "react-native-reanimated";
import { scheduleOnRN, scheduleOnUI } from "react-native-worklets";
import { useWindowSize } from "@/platform/windowSize";
import { useLatest } from "@/ui/useLatest";

const OPENING = { damping: 22, stiffness: 220, mass: 0.9, overshootClamping: true };
const SNAP_BACK = { damping: 22, stiffness: 240, mass: 1, overshootClamping: true };
const FADE_IN = { duration: 180 };
const CLOSING_DRAG = 120;
const CLOSING_SPEED = 900;

interface Slide {
  open: boolean;
  onClose: () => void;
  onOpened?: () => void;
  locked: boolean;
}

/** Moves a sheet's panel: up when it opens, along with a finger on its handle, and down when the user closes it. */
export function useSheetSlide({ open, onClose, onOpened, locked }: Slide) {
  const { height: windowHeight } = useWindowSize();
  /** How far the panel is below its resting place. */
  const y = useSharedValue(windowHeight);
  const backdrop = useSharedValue(0);

  const toldOpened = useRef(false);
  const closed = useLatest(onClose);
  const rested = useLatest(() => {
    if (toldOpened.current) return;
    toldOpened.current = true;
    onOpened?.();
  });

  useEffect(() => {
    toldOpened.current = false;
    y.set(windowHeight);
    backdrop.set(open ? withTiming(1, FADE_IN) : 0);
    if (!open) return;
    y.set(
      withSpring(0, OPENING, (finished) => {
        if (finished) scheduleOnRN(rested);
      }),
    );
  }, [open, windowHeight, y, backdrop, rested]);

  const slideOut = () => {
    "worklet";
    backdrop.set(withTiming(0, { duration: 160 }));
    y.set(
      withTiming(windowHeight, { duration: 200 }, (finished) => {
        if (finished) scheduleOnRN(closed);
      }),
    );
  };

  const drag = Gesture.Pan()
    .enabled(!locked)
    // Nothing else wants a touch on the handle, so the panel follows it from the first point on.
    .minDistance(1)
    .onChange(({ changeY }) => {
      y.set(Math.max(0, y.get() + changeY));
    })
    .onEnd(({ velocityY }) => {
      if (y.get() > CLOSING_DRAG || velocityY > CLOSING_SPEED) {
        slideOut();
        return;
      }
      // The finger may have caught the panel on its way out.
      backdrop.set(withTiming(1, FADE_IN));
      y.set(
        withSpring(0, SNAP_BACK, (finished) => {
          if (finished) scheduleOnRN(rested);
        }),
      );
    });

  return { y, backdrop, drag, close: () => !locked && scheduleOnUI(slideOut) };
}
