import { useState, type ReactNode } from "react";
import { StyleSheet, View, type ColorValue } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, {
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withSpring,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { Pressable } from "@/platform/Pressable";
import { ImpactFeedbackStyle, impactAsync } from "@/ui/haptics";
import type { IoniconName } from "@/ui/icons/Ionicons";
import { useLatest } from "@/ui/useLatest";
import { usePhoneSetting } from "@/ui/usePhoneSetting";
import { isFullSwipe, PANEL, restOf, rowAt } from "./rowTravel";
import { SwipeAction } from "./SwipeAction";

interface RowAction {
  icon: IoniconName;
  label: string;
  color: ColorValue;
  run: () => void;
}

interface LeftAction extends RowAction {
  /** A row that is pulled most of the way does it without a press: only for what the next swipe takes back. */
  fullSwipe?: boolean;
}

interface SwipeRowProps {
  /** What a swipe to the right uncovers. */
  left?: LeftAction | null;
  /** What a swipe to the left uncovers. */
  right?: RowAction | null;
  /** Told how to ask whether the row stands aside: a press that began before the swipe may still arrive. */
  children: (isAside: () => boolean) => ReactNode;
}

const REST = { damping: 30, stiffness: 320, mass: 1, overshootClamping: true };
const GROW_MS = 150;

/** The row of a list with actions behind it. They need another way for those who can't swipe, such as a menu. */
export function SwipeRow({ left, right, children }: SwipeRowProps) {
  const { gesture, onLayout, moving, progress, grow, touched, open, close, isAside } = useSwipe(left, right);
  const press = (action: RowAction) => () => {
    close();
    tick();
    action.run();
  };
  return (
    <View onLayout={onLayout} style={styles.row}>
      {touched && left && (
        <SwipeAction {...left} side="left" progress={progress.left} grow={grow} onPress={press(left)} />
      )}
      {touched && right && (
        <SwipeAction {...right} side="right" progress={progress.right} onPress={press(right)} />
      )}
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <Animated.View style={moving}>
          {children(isAside)}
          {open && <Pressable aria-hidden tabIndex={-1} onPress={close} style={StyleSheet.absoluteFill} />}
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

function tick(): void {
  impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
}

/** All but the action itself follows the finger, and never waits for the rest of the app. */
function useSwipe(left: LeftAction | null | undefined, right: RowAction | null | undefined) {
  const panels = { left: Boolean(left), right: Boolean(right) };
  const runsFull = left?.fullSwipe === true;
  const still = usePhoneSetting("reducedMotion");
  /** What is behind a row is drawn when a finger first comes down on it: most rows are only scrolled past. */
  const [touched, setTouched] = useState(false);
  const [open, setOpen] = useState(false);
  const width = useSharedValue(0);
  const x = useSharedValue(0);
  const from = useSharedValue(0);
  /** The row is beyond the line from which on it does its action. */
  const past = useSharedValue(false);
  const grow = useSharedValue(0);
  const runFull = useLatest(() => left?.run());

  const gesture = Gesture.Pan()
    .enabled(panels.left || panels.right)
    .activeOffsetX([-10, 10])
    .onBegin(() => scheduleOnRN(setTouched, true))
    .onStart(() => {
      from.set(Math.round(x.get()));
      past.set(false);
      grow.set(0);
    })
    .onUpdate(({ translationX }) => {
      x.set(rowAt(from.get(), translationX, panels));
      const isPast = runsFull && isFullSwipe(x.get(), width.get());
      if (isPast === past.get()) return;
      past.set(isPast);
      const end = isPast ? 1 : 0;
      grow.set(still ? end : withTiming(end, { duration: GROW_MS }));
      scheduleOnRN(tick);
    })
    .onFinalize(({ translationX, velocityX }, finished) => {
      // The system may take the touch away: that is no letting go.
      const isFull = finished && past.get();
      const rest = isFull || !finished ? 0 : restOf(from.get(), translationX, velocityX, panels);
      past.set(false);
      x.set(withSpring(rest, REST));
      scheduleOnRN(setOpen, rest !== 0);
      if (isFull) scheduleOnRN(runFull);
    });

  const leftProgress = useDerivedValue(() => Math.max(0, x.get()) / PANEL);
  const rightProgress = useDerivedValue(() => Math.max(0, -x.get()) / PANEL);
  return {
    gesture,
    grow,
    touched,
    open,
    onLayout: ({ nativeEvent }: { nativeEvent: { layout: { width: number } } }) =>
      width.set(nativeEvent.layout.width),
    moving: useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] })),
    progress: { left: leftProgress, right: rightProgress },
    isAside: () => x.get() !== 0,
    close: () => {
      x.set(withSpring(0, REST));
      setOpen(false);
    },
  };
}

const styles = StyleSheet.create({ row: { overflow: "hidden" } });
