/*
 * Shows a row of chips that scrolls sideways, with a settings button that stays in place beside
 * it. Which chip is chosen is up to the caller: a press is passed on through `onChoose`, and the
 * row changes when `chosen` comes back. The one state kept here is the measurements of the
 * scroller, which decide whether its right edge fades to show that more chips follow.
 */
import { LinearGradient } from "expo-linear-gradient";
import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import type { NewsChip } from "@/posts/records";
import { clearOf } from "@/posts/thread/Fold";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { chipKey, chipLabel } from "./newsChips";
import { newsMessages } from "./newsMessages";
import { useKommuneName } from "./queries";

interface NewsChipsProps {
  chips: readonly NewsChip[];
  /**
   * Compared by identity, so it has to be one of the objects in `chips`; an equal copy would leave
   * every chip unmarked.
   */
  chosen: NewsChip | undefined;
  onChoose: (chip: NewsChip) => void;
  onOpenSettings: () => void;
}

/** Narrows the news to the user's own area or to the whole country. */
export function NewsChips({ chips, chosen, onChoose, onOpenSettings }: NewsChipsProps) {
  const theme = useTheme();
  const t = useT(newsMessages);
  const nameOf = useKommuneName();
  // All zero until the first layout, which gives no fade: 0 - 0 isn't more than 0 + 1.
  const [scrolled, setScrolled] = useState({ width: 0, content: 0, offset: 0 });
  // The extra 1 keeps a rounding difference from leaving the fade at the end. With a width of 300
  // and a content of 420, it shows at offset 0, as 420 > 301, and is gone at 120, as 300 isn't.
  const hasMore = scrolled.content - scrolled.offset > scrolled.width + 1;
  // Each of the three handlers knows one measurement. Merging into the state before it keeps the
  // other two, even when several events are handled before the next render.
  const note = (change: Partial<typeof scrolled>) => setScrolled((before) => ({ ...before, ...change }));
  return (
    <View style={styles.row}>
      <View style={styles.scroller}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={32}
          onLayout={({ nativeEvent }) => note({ width: nativeEvent.layout.width })}
          onContentSizeChange={(content) => note({ content })}
          onScroll={({ nativeEvent }) => note({ offset: nativeEvent.contentOffset.x })}
          contentContainerStyle={styles.chips}
        >
          {chips.map((chip) => (
            <Chip
              key={chipKey(chip)}
              label={chipLabel(chip, t, nameOf)}
              on={chip === chosen}
              onPress={() => onChoose(chip)}
            />
          ))}
        </ScrollView>
        {hasMore && (
          <LinearGradient
            colors={[clearOf(theme.ground), theme.ground]}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={styles.fade}
          />
        )}
      </View>
      <Pressable
        accessibilityRole="button"
        aria-label={t.settings}
        hitSlop={6}
        onPress={onOpenSettings}
        style={({ pressed }) => [styles.settings, pressed && { backgroundColor: theme.surface2 }]}
      >
        <Ionicons name="options-outline" size={22} color={theme.primary} />
      </Pressable>
    </View>
  );
}

/**
 * A chip's chosen state is told by `aria-selected` as well as by its colours, so it doesn't rest
 * on sight alone.
 */
function Chip({ label, on, onPress }: { label: string; on: boolean; onPress: () => void }) {
  const theme = useTheme();
  const colours = on
    ? { backgroundColor: theme.primary, borderColor: theme.primary }
    : { backgroundColor: theme.card, borderColor: theme.fieldBorder };
  // The chip is at least 36 high, and the slop of 4 above and below makes that 44 to press.
  return (
    <Pressable
      accessibilityRole="button"
      aria-selected={on}
      hitSlop={{ top: 4, bottom: 4 }}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, colours, pressed && styles.pressed]}
    >
      <Text
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[
          styles.label,
          on ? { color: theme.primaryText, fontWeight: "600" } : { color: theme.text, fontWeight: "500" },
        ]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const FADE_WIDTH = 32;

/**
 * The fade lies over the last visible chip, and `pointerEvents: "none"` lets presses through to
 * it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", paddingTop: 8, paddingEnd: CARD_INSET },
  scroller: { flex: 1 },
  chips: { gap: 8, paddingHorizontal: CARD_INSET },
  fade: { position: "absolute", top: 0, bottom: 0, right: 0, width: FADE_WIDTH, pointerEvents: "none" },
  chip: {
    minHeight: 36,
    justifyContent: "center",
    paddingHorizontal: 14,
    borderRadius: 18,
    borderWidth: StyleSheet.hairlineWidth,
  },
  pressed: { opacity: 0.7 },
  label: { fontSize: 14 },
  settings: { width: 36, height: 36, borderRadius: 18, alignItems: "center", justifyContent: "center" },
});
