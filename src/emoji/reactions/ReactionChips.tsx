import { useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { Easing, FadeIn, FadeOut, LayoutAnimationConfig } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { Emoji } from "@/ui/Emoji";
import { selectionAsync } from "@/ui/haptics";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { emojiMessages } from "../emojiMessages";
import { emojiText } from "../emojiPick";
import type { ReactionCount } from "../records";

interface ReactionChipsProps {
  counts: readonly ReactionCount[];
  onToggle: (emoji: string, url: string | null) => void;
  /** The user wants to see who reacted with this emoji. */
  onWho: (emoji: string) => void;
  /** The chips stand among other buttons, and not in a row of their own. */
  inRow?: boolean;
}

const EASING = Easing.inOut(Easing.quad);
const ARRIVE = FadeIn.duration(160).easing(EASING);
const LEAVE = FadeOut.duration(140).easing(EASING);

/** The reactions with their counts. A list that uses its rows again for other records gives this a key of the record. */
export function ReactionChips({ counts, inRow = false, ...actions }: ReactionChipsProps) {
  const shown = counts.filter(({ count }) => count > 0);
  // A browser measures whatever may fade out as soon as it is drawn, which would hold up every list of posts.
  const [touched, setTouched] = useState(false);
  const leave = touched ? LEAVE : undefined;
  return (
    <LayoutAnimationConfig skipEntering skipExiting>
      {shown.length > 0 && (
        <Animated.View exiting={leave} style={[styles.row, !inRow && styles.alone]}>
          {shown.map((entry) => (
            <Animated.View key={entry.emoji} entering={ARRIVE} exiting={leave}>
              <ReactionChip entry={entry} onTouch={() => setTouched(true)} {...actions} />
            </Animated.View>
          ))}
        </Animated.View>
      )}
    </LayoutAnimationConfig>
  );
}

type ChipProps = Pick<ReactionChipsProps, "onToggle" | "onWho"> & {
  entry: ReactionCount;
  onTouch: () => void;
};

function ReactionChip({ entry, onTouch, onToggle, onWho }: ChipProps) {
  const t = useT(emojiMessages);
  const theme = useTheme();
  const { emoji, url, count, mine } = entry;
  const colours = mine
    ? { backgroundColor: theme.primaryMuted, borderColor: `${theme.primary}59` }
    : { backgroundColor: theme.fill, borderColor: "transparent" };
  const toggle = () => onToggle(emoji, url);
  return (
    <Pressable
      onPressIn={onTouch}
      onPress={toggle}
      onLongPress={() => {
        selectionAsync().catch(() => {});
        onWho(emoji);
      }}
      accessibilityRole="button"
      aria-label={`${emojiText(entry)} ${count}`}
      aria-selected={mine}
      accessibilityHint={t.holdToSeeWho}
      accessibilityActions={[{ name: "activate" }, { name: "longpress", label: t.seeWhoReacted }]}
      onAccessibilityAction={({ nativeEvent }) =>
        nativeEvent.actionName === "longpress" ? onWho(emoji) : toggle()
      }
      style={styles.target}
    >
      {({ pressed }) => (
        <View style={[styles.pill, colours, pressed && styles.pressed]}>
          <Emoji emoji={emoji} url={url} size={16} />
          <Text
            maxFontSizeMultiplier={CHROME_SCALE}
            style={[styles.count, { color: mine ? theme.primary : theme.text }]}
          >
            {count}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

const TARGET = 44;
const PILL = 30;
const ROW_GAP = 6;
/** The targets are taller than the rows and reach into each other. */
const OVERLAP = (TARGET - PILL - ROW_GAP) / 2;

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: 6 },
  alone: { marginVertical: -ROW_GAP / 2 },
  target: { height: TARGET, marginVertical: -OVERLAP, justifyContent: "center" },
  pill: {
    height: PILL,
    flexDirection: "row",
    alignItems: "center",
    gap: 5,
    paddingHorizontal: 10,
    borderRadius: PILL / 2,
    borderWidth: 1,
  },
  pressed: { opacity: 0.7 },
  count: { fontSize: 13, fontWeight: "500", fontVariant: ["tabular-nums"] },
});
