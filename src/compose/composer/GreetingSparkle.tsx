/*
 * Lets a sparkle fly up once and fade. A single value running from 0 to 1 drives its opacity,
 * height, size and angle.
 */
import { useEffect } from "react";
import { StyleSheet } from "react-native";
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";

/**
 * Start, peak and end of the flight. Halfway to the peak, at 0.15, the opacity is 0.5 and the
 * sparkle lies 1.5 below its place.
 */
const AT = [0, 0.3, 1];

/** Rises from the field once, each time the text comes to greet a bot. */
export function GreetingSparkle({ greets }: { greets: boolean }) {
  const flight = useSharedValue(0);
  useEffect(() => {
    // A flight under way still runs to its end when the greeting is deleted.
    if (!greets) return;
    // Without this a second greeting would animate from 1 to 1, and nothing would be seen.
    flight.set(0);
    flight.set(withTiming(1, { duration: 1000, easing: Easing.out(Easing.quad) }));
  }, [greets, flight]);
  const style = useAnimatedStyle(() => {
    const at = flight.get();
    return {
      opacity: interpolate(at, AT, [0, 1, 0]),
      transform: [
        { translateY: interpolate(at, AT, [6, -3, -19]) },
        { scale: interpolate(at, AT, [0.4, 1.35, 0.9]) },
        { rotate: `${interpolate(at, AT, [-20, 10, 0])}deg` },
      ],
    };
  });
  return (
    <Animated.Text aria-hidden style={[styles.sparkle, style]}>
      ✨
    </Animated.Text>
  );
}

const styles = StyleSheet.create({
  sparkle: { position: "absolute", left: 4, top: -6, fontSize: 16, pointerEvents: "none" },
});
