/*
 * Draws the start of an event as a small calendar leaf, with the month and day worked out by
 * `monthBadge` in the user's language.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import type { Instant } from "@/session/records";
import { Text } from "@/ui/Text";
import { useLocale } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { monthBadge } from "../eventLabels";

/** The month over the day. Screen readers hear the whole date elsewhere. */
export function CalendarLeaf({ startsAt, style }: { startsAt: Instant; style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  const { month, day } = monthBadge(startsAt, useLocale());
  // Both texts grow by at most 1.2 times with the system's font size, which keeps the leaf small.
  // The month takes the theme's danger colour when `contrast` is on, and a fixed red otherwise.
  return (
    <View aria-hidden style={[styles.leaf, { backgroundColor: theme.card }, style]}>
      <Text
        maxFontSizeMultiplier={1.2}
        style={[styles.month, { color: theme.contrast ? theme.danger : "#ef4444" }]}
      >
        {month}
      </Text>
      <Text maxFontSizeMultiplier={1.2} style={[styles.day, { color: theme.text }]}>
        {day}
      </Text>
    </View>
  );
}

/**
 * A minimum width lets longer text widen the leaf; 46 less the padding leaves 30 for it.
 */
const styles = StyleSheet.create({
  leaf: { minWidth: 46, alignItems: "center", paddingHorizontal: 8, paddingVertical: 5, borderRadius: 10 },
  month: { fontSize: 10, lineHeight: 13, fontWeight: "700" },
  day: { fontSize: 18, lineHeight: 22, fontWeight: "700" },
});
