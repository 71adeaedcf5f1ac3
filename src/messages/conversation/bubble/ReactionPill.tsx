/*
 * Sums up the reactions to a message in a small pill: the most frequent emoji, then the total when
 * it is more than one. Its colours tell whether the viewer is among those who reacted.
 */
import { StyleSheet } from "react-native";
import { emojiMessages } from "@/emoji/emojiMessages";
import { emojiText } from "@/emoji/emojiPick";
import type { ReactionCount } from "@/emoji/records";
import { Pressable } from "@/platform/Pressable";
import { Emoji } from "@/ui/Emoji";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";

const SHOWN = 3;

interface ReactionPillProps {
  /**
   * Expected to hold at least one: MessageBubble leaves the pill out otherwise, as an empty list
   * would draw a bare pill.
   */
  reactions: readonly ReactionCount[];
  /** On a bubble of the viewer's own. */
  mine: boolean;
  onPress: () => void;
}

/** The reactions to a message, on the lower edge of its bubble. */
export function ReactionPill({ reactions, mine, onPress }: ReactionPillProps) {
  const theme = useTheme();
  const t = useT(emojiMessages);
  const total = reactions.reduce((sum, { count }) => sum + count, 0);
  // Sorted in a copy, since sort would reorder the message's own list. Equal counts keep their
  // order. Counts of 1, 4, 2 and 1 show the emoji with 4, 2 and the first 1, followed by the total
  // 8, which includes the one not shown.
  const top = [...reactions].sort((a, b) => b.count - a.count).slice(0, SHOWN);
  // A list of one or none, used both in the spoken label and in the drawing. A single reaction
  // gets no number.
  const count = total > 1 ? [String(total)] : [];
  const reacted = reactions.some((reaction) => reaction.mine);
  return (
    <Pressable
      onPress={onPress}
      hitSlop={10}
      accessibilityRole="button"
      aria-label={[...top.map(emojiText), ...count].join(" ")}
      accessibilityHint={t.seeWhoReacted}
      style={[
        styles.pill,
        mine ? styles.left : styles.right,
        { borderColor: theme.bg, backgroundColor: reacted ? theme.primaryMuted : theme.menu },
      ]}
    >
      {top.map(({ emoji, url }) => (
        <Emoji key={emoji} emoji={emoji} url={url} size={15} />
      ))}
      {count.map((text) => (
        <Text
          key="count"
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.count, { color: reacted ? theme.primary : theme.muted }]}
        >
          {text}
        </Text>
      ))}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: "absolute",
    // Below the letters of the bubble, whose lower padding it covers.
    bottom: -17,
    height: 24,
    flexDirection: "row",
    alignItems: "center",
    gap: 3,
    paddingHorizontal: 6,
    borderRadius: 12,
    borderWidth: 2,
    boxShadow: "0 1px 4px rgba(0, 0, 0, 0.16)",
  },
  left: { left: 10 },
  right: { right: 10 },
  count: { fontSize: 12, fontWeight: "600" },
});
