/*
 * Shows a heart centred on a point, fades and scales it in, holds it, and fades it out. It doesn't
 * remove itself: the caller takes it away after BURST_MS.
 */
import { useEffect } from "react";
import { StyleSheet } from "react-native";
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from "react-native-reanimated";
import { Text } from "@/ui/Text";
import { usePhoneSetting } from "@/ui/usePhoneSetting";
import { HEART } from "./reactions";

const SIZE = 72;
/** After this long it is to be removed. */
export const BURST_MS = 2000;

/** The heart that a double tap leaves for a moment where it was. */
export function HeartBurst({ x, y }: { x: number; y: number }) {
  // With reduced motion the animated style is left out, so the heart simply stands at full size
  // and opacity until it is removed.
  const still = usePhoneSetting("reducedMotion");
  const shown = useSharedValue(0);
  useEffect(() => {
    // 150 + 1450 + 250 = 1850 ms, so the heart has faded before BURST_MS is over.
    shown.set(
      withSequence(withTiming(1, { duration: 150 }), withDelay(1450, withTiming(0, { duration: 250 }))),
    );
  }, [shown]);
  // One value drives both: from 0 to 1 the scale goes from 0.8 to 1.
  const moving = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ scale: 0.8 + 0.2 * shown.get() }],
  }));
  return (
    <Animated.View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.box, { left: x - SIZE / 2, top: y - SIZE / 2 }, !still && moving]}
    >
      <Text allowFontScaling={false} style={styles.heart}>
        {HEART}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: {
    position: "absolute",
    width: SIZE,
    height: SIZE,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "none",
  },
  heart: { fontSize: 52, lineHeight: 64 },
});
