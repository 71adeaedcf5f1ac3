/*
 * Draws the composer's round button and shows by its colour whether there is something to send.
 * `ready` drives a shared value between 0 and 1, from which the animated style mixes two colours
 * of the theme; `ready` and `waiting` together decide whether a press gets through to `onPress`.
 */
import { useEffect } from "react";
import { StyleSheet } from "react-native";
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { keepsTyping } from "@/platform/fields/keepsTyping";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { useTheme } from "@/ui/theme";

interface SendButtonProps {
  icon: IoniconName;
  label: string;
  /** There is something to send. */
  ready: boolean;
  /** Uploads or a send are under way. */
  waiting: boolean;
  onPress: () => void;
}

export function SendButton({ icon, label, ready, waiting, onPress }: SendButtonProps) {
  const theme = useTheme();
  const { subtle, primary } = theme;
  // Starts at its end value, so a composer that opens with text in it has the full colour at once;
  // only later changes fade.
  const colour = useSharedValue(ready ? 1 : 0);
  useEffect(() => {
    colour.set(withTiming(ready ? 1 : 0, { duration: 150 }));
  }, [ready, colour]);
  const circle = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(colour.get(), [0, 1], [subtle, primary]),
  }));
  // While something is on its way, the button keeps its full colour but goes half transparent and
  // drops presses.
  const disabled = !ready || waiting;
  return (
    <Pressable
      {...keepsTyping}
      // Switched off altogether, it would lose the keyboard's focus with every text that it sends.
      onPress={() => !disabled && onPress()}
      hitSlop={4}
      accessibilityRole="button"
      aria-label={label}
      aria-disabled={disabled}
      aria-busy={waiting}
      style={{ opacity: waiting ? 0.5 : 1 }}
    >
      <Animated.View style={[styles.circle, circle]}>
        <Ionicons name={icon} size={20} color={theme.primaryText} />
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  circle: { width: 38, height: 38, borderRadius: 19, alignItems: "center", justifyContent: "center" },
});
