import { useEffect, useRef, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { useHasBeen } from "@/ui/useHasBeen";
import { useLatest } from "@/ui/useLatest";

const FOLDING = { duration: 300, easing: Easing.inOut(Easing.ease) };

interface Props {
  open: boolean;
  /** What is open from the beginning folds in, too. */
  appear?: boolean;
  /** Runs when it has folded shut and nothing has opened it again. */
  onShut?: () => void;
  /** That of the column it stands in, which leaves no second one while it is shut. */
  gap?: number;
  children: ReactNode;
}

/** Reveals and hides its content. What hasn't been open yet isn't built. */
export function Fold({ open, appear = false, onShut, gap = 0, children }: Props) {
  const built = useHasBeen(open);
  const height = useSharedValue(0);
  const progress = useSharedValue(open && !appear ? 1 : 0);
  const target = useRef(open && !appear);
  const shut = useLatest(() => {
    if (!open) onShut?.();
  });
  useEffect(() => {
    if (target.current === open) return;
    target.current = open;
    progress.set(
      withTiming(open ? 1 : 0, FOLDING, (finished) => {
        if (finished && !open) scheduleOnRN(shut);
      }),
    );
  }, [open, progress, shut]);

  const box = useAnimatedStyle(() => {
    const shown = progress.get();
    const missingGap = gap * (shown - 1);
    if (shown === 1) return { height: "auto", marginTop: missingGap, opacity: 1, overflow: "visible" };
    return { height: height.get() * shown, marginTop: missingGap, opacity: shown, overflow: "hidden" };
  });
  // Taken out of the flow, the content keeps its own height however little room the box leaves it.
  const content = useAnimatedStyle(() => ({ position: progress.get() === 1 ? "relative" : "absolute" }));
  return (
    <Animated.View style={[box, !open && styles.untouchable]}>
      <Animated.View
        style={[styles.content, content]}
        onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}
      >
        {built && <View {...outOfReach(!open)}>{children}</View>}
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  content: { left: 0, right: 0, top: 0 },
  untouchable: { pointerEvents: "none" },
});
