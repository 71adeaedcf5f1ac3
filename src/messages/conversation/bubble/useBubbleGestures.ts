import { useRef } from "react";
import type { View } from "react-native";
import { Gesture } from "react-native-gesture-handler";
import {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
  type SharedValue,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { faceAt, type BarFrame } from "@/emoji/reactions/barPlacement";
import { placeOnScreen } from "@/platform/placeOnScreen";
import { useTouchGuard } from "@/ui/floating/useTouchGuard";
import { ImpactFeedbackStyle, impactAsync, selectionAsync } from "@/ui/haptics";
import type { Frame } from "@/ui/sheets/menuPlacement";
import { useLatest } from "@/ui/useLatest";

/** How far a bubble is pulled aside to answer it. */
const REPLY_AT = 64;
const HOLD_MS = 300;
const SPRING_BACK = { damping: 18, stiffness: 260, mass: 1 };
const SETTLE = { duration: 180, easing: Easing.out(Easing.cubic) };

interface BubbleGestures {
  mine: boolean;
  mayReply: boolean;
  /** Where the open reaction bar is, for a finger that slides onto it. */
  barFrame: SharedValue<BarFrame | null>;
  onReply: () => void;
  /** A finger holds the bubble, whose place on screen is given. */
  onHold: (place: Frame) => void;
  onHover: (cell: number | null) => void;
  onRelease: (cell: number | null) => void;
}

/**
 * What fingers do with a message besides tapping it. Of a swipe, a long press and a tap, only one happens: one of these
 * two takes the touch away from what lies in the bubble. Taps are no gestures of their own here, since every gesture on
 * the screen slows down the next bubble that appears.
 */
export function useBubbleGestures(options: BubbleGestures) {
  const { mine, mayReply, barFrame } = options;
  const box = useRef<View>(null);
  const swipe = useSwipeToReply(mine, mayReply, options.onReply);
  const { begin, acts } = useTouchGuard();
  const cell = useSharedValue<number | null>(null);
  const scale = useSharedValue(1);

  const held = useLatest((top: number) => {
    if (!acts()) return;
    impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    placeOnScreen(box.current, (place) => options.onHold({ ...place, y: top }));
  });
  const hovered = useLatest((over: number | null) => {
    if (!acts()) return;
    if (over !== null) selectionAsync().catch(() => {});
    options.onHover(over);
  });
  const released = useLatest((over: number | null) => {
    if (acts()) options.onRelease(over);
  });

  const hold = Gesture.Pan()
    .activateAfterLongPress(HOLD_MS)
    .onBegin(() => {
      scheduleOnRN(begin);
      scale.set(withTiming(0.96, { duration: 260 }));
    })
    .onStart(({ absoluteY, y }) => {
      barFrame.set(null);
      cell.set(null);
      scheduleOnRN(held, absoluteY - y);
    })
    .onUpdate((finger) => {
      const over = faceAt(barFrame.get(), finger);
      if (over === cell.get()) return;
      cell.set(over);
      scheduleOnRN(hovered, over);
    })
    .onEnd((_, finished) => {
      scheduleOnRN(released, finished ? cell.get() : null);
    })
    .onFinalize(() => {
      scale.set(withTiming(1, SETTLE));
    });

  const { offset } = swipe;
  return {
    box,
    gesture: Gesture.Race(swipe.gesture, hold),
    moving: useAnimatedStyle(() => ({
      transform: [{ translateX: offset.get() }, { scale: scale.get() }],
    })),
    arrow: swipe.arrow,
  };
}

/** The bubble is pulled towards the middle of the screen, and springs back. */
function useSwipeToReply(mine: boolean, enabled: boolean, onReply: () => void) {
  const offset = useSharedValue(0);
  const crossed = useSharedValue(false);
  const { begin, acts } = useTouchGuard();
  const tick = () => {
    impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
  };
  const reply = useLatest(() => {
    if (acts()) onReply();
  });
  const direction = mine ? -1 : 1;

  const gesture = Gesture.Pan()
    .enabled(enabled)
    .activeOffsetX(14 * direction)
    .failOffsetY([-12, 12])
    .onBegin(() => {
      scheduleOnRN(begin);
    })
    .onUpdate(({ translationX }) => {
      const distance = Math.max(0, translationX * direction);
      const beyond = Math.max(0, distance - REPLY_AT);
      offset.set(direction * (distance - beyond + beyond / 4));
      const isPast = distance >= REPLY_AT;
      if (isPast === crossed.get()) return;
      crossed.set(isPast);
      if (isPast) scheduleOnRN(tick);
    })
    .onEnd((_, finished) => {
      if (finished && crossed.get()) scheduleOnRN(reply);
    })
    .onFinalize(() => {
      crossed.set(false);
      offset.set(withSpring(0, SPRING_BACK));
    });
  const arrow = useAnimatedStyle(() => {
    const shown = interpolate(Math.abs(offset.get()), [10, REPLY_AT], [0, 1], "clamp");
    return { opacity: shown, transform: [{ scale: 0.5 + shown / 2 }] };
  });
  return { gesture, offset, arrow };
}
