/*
 * Draws the button that opens and closes the attach panel. It keeps no state of its own: the host
 * says whether the panel is open, and the icon's angle and colour follow from that.
 */
import { StyleSheet } from "react-native";
import Animated, { useAnimatedStyle, useDerivedValue, withTiming } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useTheme } from "@/ui/theme";

/** A plus that turns into a cross while the attach panel is open. */
export function AttachButton({
  open,
  label,
  onPress,
}: {
  open: boolean;
  label: string;
  onPress: () => void;
}) {
  const theme = useTheme();
  // A plus turned by 45 degrees is a cross, so one icon serves both states and can turn smoothly
  // between them.
  const turn = useDerivedValue(() => withTiming(open ? 45 : 0, { duration: 220 }), [open]);
  const plus = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }));
  return (
    <Pressable
      onPress={onPress}
      hitSlop={4}
      accessibilityRole="button"
      aria-label={label}
      aria-expanded={open}
      style={styles.button}
    >
      <Animated.View style={plus}>
        <Ionicons name="add-circle-outline" size={30} color={open ? theme.muted : theme.primary} />
      </Animated.View>
    </Pressable>
  );
}

/**
 * As high as the least height of the field beside it, so the two line up while the text has one
 * line.
 */
const styles = StyleSheet.create({
  button: { width: 38, height: 38, alignItems: "center", justifyContent: "center" },
});
