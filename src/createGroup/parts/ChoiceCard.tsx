/*
 * Draws a pressable card with a label and an explanation, marked as a radio button for screen
 * readers. It keeps no state: the parent says whether it is selected and hears of each press, so
 * it is also up to the parent that only one card of a group is selected. Colours of border,
 * background and mark all follow from that one flag.
 */
import type { ReactElement } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";

interface Props {
  /**
   * Shown with soft hyphens for long words, but spoken without them, followed by the explanation.
   */
  label: string;
  text: string;
  /** A word after the label, such as "suggested". */
  tag?: string;
  /**
   * Takes the place of the radio mark in front. The selection is then shown by a checkmark at the
   * end, which is transparent rather than absent while unselected, so that the texts keep their
   * width and don't wrap anew when the card is chosen.
   */
  icon?: ReactElement;
  selected: boolean;
  onPress: () => void;
}

/** One of a few choices that need explaining. */
export function ChoiceCard({ label, text, tag, icon, selected, onPress }: Props) {
  const theme = useTheme();
  const colours = selected
    ? { borderColor: theme.primary, backgroundColor: theme.primaryMuted }
    : { borderColor: theme.fieldBorder, backgroundColor: theme.field };
  // Colours the radio mark in both states, but the checkmark only when selected.
  const mark = selected ? theme.primary : theme.subtle;
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="radio"
      aria-checked={selected}
      aria-label={`${label}, ${text}`}
      style={({ pressed }) => [styles.card, colours, pressed && styles.pressed]}
    >
      {icon ?? <Ionicons name={selected ? "radio-button-on" : "radio-button-off"} size={22} color={mark} />}
      <View style={styles.texts}>
        <Text android_hyphenationFrequency="normal" style={[styles.label, { color: theme.text }]}>
          {softHyphens(label)}
          {tag !== undefined && <Text style={[styles.tag, { color: theme.primary }]}>{`\u00A0 ${tag}`}</Text>}
        </Text>
        <Text android_hyphenationFrequency="normal" style={[styles.text, { color: theme.muted }]}>
          {softHyphens(text)}
        </Text>
      </View>
      {icon && <Ionicons name="checkmark-circle" size={22} color={selected ? mark : "transparent"} />}
    </Pressable>
  );
}

/**
 * The texts take the width that the icons leave, and the minimum height keeps a card with little
 * text easy to press.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 12,
  },
  pressed: { opacity: 0.8 },
  texts: { flex: 1, gap: 2 },
  label: { fontSize: 16, fontWeight: "500" },
  tag: { fontSize: 13, fontWeight: "500" },
  text: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
});
