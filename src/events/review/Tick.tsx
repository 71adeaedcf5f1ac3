/*
 * Draws a round checkbox whose state the parent holds: `ticked` picks the icon, and a press only
 * calls `onPress`, so nothing changes until the parent passes a new value.
 */
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface Props {
  /** Spoken, and shown as well when `labelled`. */
  label: string;
  /**
   * Without it the text isn't drawn, but the checkbox still carries it as its spoken name.
   */
  labelled?: boolean;
  ticked: boolean;
  onPress: () => void;
}

export function Tick({ label, labelled = false, ticked, onPress }: Props) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={ticked}
      aria-label={label}
      onPress={onPress}
      style={styles.tick}
    >
      {ticked ? (
        <Ionicons name="checkmark-circle" size={26} color={theme.primary} />
      ) : (
        <Ionicons name="ellipse-outline" size={26} color={theme.subtle} />
      )}
      {labelled && <Text style={[styles.label, { color: theme.text }]}>{label}</Text>}
    </Pressable>
  );
}

/**
 * The minimum of 44 each way makes the area to press larger than the icon of 26, which matters
 * when no text widens it.
 */
const styles = StyleSheet.create({
  tick: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    minWidth: 44,
    minHeight: 44,
  },
  label: { flexShrink: 1, fontSize: 15, fontWeight: "400" },
});
