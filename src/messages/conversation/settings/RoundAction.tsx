/*
 * Draws a round icon button with a label below it, for a row of actions that share the width
 * evenly up to a limit.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { selectionAsync } from "@/ui/haptics";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";

interface RoundActionProps {
  icon: IoniconName;
  /**
   * Left undefined for a plain action, which then gets the muted colours and no selected state for
   * screen readers. False looks the same but is announced as a switch that is off.
   */
  label: string;
  /** For an action that switches something. */
  selected?: boolean;
  onPress: () => void;
}

/** A circle with its name below. */
export function RoundAction({ icon, label, selected, onPress }: RoundActionProps) {
  const theme = useTheme();
  // The icon's colour is swapped along with the ground, so that it stands out in both states.
  const ground = selected ? theme.primary : theme.primaryMuted;
  return (
    <Pressable
      onPress={() => {
        // The vibration isn't awaited, and its failure is swallowed: a device without haptics must
        // still carry out the action.
        selectionAsync().catch(() => {});
        onPress();
      }}
      accessibilityRole="button"
      aria-label={label}
      aria-selected={selected}
      style={({ pressed }) => [styles.action, pressed && styles.pressed]}
    >
      <View style={[styles.circle, { backgroundColor: ground }]}>
        <Ionicons name={icon} size={22} color={selected ? theme.primaryText : theme.primary} />
      </View>
      <Text
        numberOfLines={2}
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[styles.label, { color: selected ? theme.primary : theme.text }]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  action: { flex: 1, alignItems: "center", gap: 6, maxWidth: 128 },
  pressed: { opacity: 0.6 },
  circle: { width: 48, height: 48, borderRadius: 24, alignItems: "center", justifyContent: "center" },
  label: { fontSize: 12, fontWeight: "500", textAlign: "center" },
});
