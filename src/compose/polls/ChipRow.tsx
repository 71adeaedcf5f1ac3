/*
 * Draws a caption and a sideways scrolling line of chips that together act as one radio group. The
 * chips arrive complete with their chosen flag and press handler, so the row holds no selection of
 * its own. What it does keep is two refs, with which it scrolls a single time to the chosen chip
 * once that chip's position is known.
 */
import { useRef } from "react";
import { ScrollView, StyleSheet, View, type LayoutChangeEvent } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface ChipChoice {
  key: string | number;
  label: string;
  /** Where the label alone doesn't say enough. */
  spoken?: string;
  /**
   * No chip has to be chosen: the row then stays at its start.
   */
  chosen: boolean;
  onPress: () => void;
}

/**
 * Padding at both ends of the row, and the unit for the room left before the chosen chip.
 */
const EDGE = 16;

/** One choice among many that are short: a row that scrolls, beginning at what is chosen. */
export function ChipRow({ caption, chips }: { caption: string; chips: readonly ChipChoice[] }) {
  const theme = useTheme();
  const row = useRef<ScrollView>(null);
  // Stays true after the first scroll. Without it, a later layout of a chosen chip would pull the
  // row away from where the user has scrolled it. It is a ref because nothing drawn depends on it.
  const shownChosen = useRef(false);
  const showChosen = ({ nativeEvent }: LayoutChangeEvent) => {
    if (shownChosen.current) return;
    shownChosen.current = true;
    // Leaves 48 points before the chip, so that part of what precedes it stays in view: a chip at
    // x = 300 scrolls to 252, and one at x = 16 to 0 rather than -32.
    row.current?.scrollTo({ x: Math.max(0, nativeEvent.layout.x - 3 * EDGE), animated: false });
  };
  return (
    <View style={styles.group} accessibilityRole="radiogroup" aria-label={caption}>
      <Text aria-hidden style={[styles.caption, { color: theme.muted }]}>
        {caption}
      </Text>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.chips}
      >
        {chips.map(({ key, label, spoken = label, chosen, onPress }) => (
          <Pressable
            key={key}
            onPress={onPress}
            onLayout={chosen ? showChosen : undefined}
            accessibilityRole="radio"
            aria-checked={chosen}
            aria-label={spoken}
            style={[
              styles.chip,
              chosen
                ? { backgroundColor: theme.primary, borderColor: theme.primary }
                : { backgroundColor: theme.surface, borderColor: theme.border },
            ]}
          >
            <Text style={[styles.label, { color: chosen ? theme.primaryText : theme.text }]}>{label}</Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { paddingVertical: 10 },
  caption: { marginBottom: 6, paddingHorizontal: EDGE, fontSize: 13, fontWeight: "400" },
  chips: { gap: 8, paddingHorizontal: EDGE },
  chip: {
    minWidth: 44,
    minHeight: 44,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 22,
    paddingHorizontal: 14,
  },
  label: { fontSize: 15, fontWeight: "400" },
});
