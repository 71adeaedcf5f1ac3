/*
 * Draws a checkbox with its label as one pressable row. It keeps no state: the parent passes
 * checked and changes it in onPress.
 */
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface Props {
  label: string;
  checked: boolean;
  onPress: () => void;
}

/** Whether the feedback tells what the app runs on. */
export function ClientInfoCheck({ label, checked, onPress }: Props) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={checked}
      aria-label={label}
      onPress={onPress}
      style={styles.row}
    >
      <Ionicons
        name={checked ? "checkbox" : "square-outline"}
        size={22}
        color={checked ? theme.primary : theme.muted}
      />
      <Text style={[styles.label, { color: theme.muted }]}>{label}</Text>
    </Pressable>
  );
}

/**
 * The row is at least 44 high, so that the finger finds it although the icon is just 22. The label
 * may shrink, which lets a long text wrap beside the icon instead of running out of the card.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: 10 },
  label: { flexShrink: 1, fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
