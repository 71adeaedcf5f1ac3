/*
 * Draws one option of a radio group as a pressable row with a leading picture, a label and a radio
 * icon. It keeps no state: the parent has to change what is chosen in onPress, or a press shows no
 * effect.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface ChoiceProps {
  label: string;
  leading: ReactNode;
  /**
   * The row knows nothing of its siblings, so it is the parent that keeps a single one chosen.
   */
  chosen: boolean;
  onPress: () => void;
}

/** One of several people or groups. */
export function Choice({ label, leading, chosen, onPress }: ChoiceProps) {
  const theme = useTheme();
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="radio"
      aria-label={label}
      aria-checked={chosen}
      style={[
        styles.choice,
        chosen
          ? { borderColor: theme.primary, backgroundColor: theme.primaryMuted }
          : { borderColor: theme.inputBorder },
      ]}
    >
      {leading}
      <Text style={[styles.label, { color: theme.text }]}>{label}</Text>
      <Ionicons
        name={chosen ? "radio-button-on" : "radio-button-off"}
        size={20}
        color={chosen ? theme.primary : theme.subtle}
      />
    </Pressable>
  );
}

/**
 * The border is equally wide in both states, so choosing a row doesn't shift its content. The
 * label takes the free width and so keeps the icon at the far edge.
 */
const styles = StyleSheet.create({
  choice: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 12,
    borderWidth: 1,
  },
  label: { flex: 1, fontSize: 16, fontWeight: "400" },
});
