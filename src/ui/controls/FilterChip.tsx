import { StyleSheet, type StyleProp, type ViewStyle } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface FilterChipProps {
  label: string;
  on: boolean;
  onChange: (on: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

/** Above a list: leaves only some of its rows. */
export function FilterChip({ label, on, onChange, style }: FilterChipProps) {
  const theme = useTheme();
  const colours = on
    ? { backgroundColor: theme.primary, borderColor: theme.primary }
    : { backgroundColor: theme.card, borderColor: theme.cardBorder };
  return (
    <Pressable
      onPress={() => onChange(!on)}
      accessibilityRole="button"
      aria-selected={on}
      hitSlop={4}
      style={({ pressed }) => [styles.chip, colours, pressed && styles.pressed, style]}
    >
      <Text style={[styles.label, { color: on ? theme.primaryText : theme.text }]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    alignSelf: "flex-start",
    minHeight: 36,
    justifyContent: "center",
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderRadius: 18,
    borderWidth: StyleSheet.hairlineWidth,
  },
  pressed: { opacity: 0.7 },
  label: { fontSize: 14, fontWeight: "500" },
});
