/*
 * Draws a round button with an arrow that leads back to the newest messages, and a badge with the
 * number of unseen ones when there are any. It decides nothing about when it is there: the list
 * mounts it once the user has scrolled away and takes it out again when they are back, and the
 * fades are tied to that.
 */
import { StyleSheet, View } from "react-native";
import Animated, { FadeIn, FadeOut } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { badgeCount } from "@/ui/text/counts";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { dmMessages } from "../dmMessages";

const FADE_MS = 150;

interface ToNewestProps {
  /** Messages that have come while the user reads older ones. */
  unseen: number;
  /**
   * The list resets its count of unseen messages and scrolls to the bottom.
   */
  onPress: () => void;
}

/** Floats over the list while the user is away from its newest messages. */
export function ToNewest({ unseen, onPress }: ToNewestProps) {
  const theme = useTheme();
  // The spoken label gives the full number, while the badge shows what badgeCount makes of it.
  // With 3 unseen, the label ends in 3; with 0, both the number and the badge are left out.
  const t = useT(dmMessages);
  return (
    <Animated.View entering={FadeIn.duration(FADE_MS)} exiting={FadeOut.duration(FADE_MS)}>
      <Pressable
        onPress={onPress}
        hitSlop={6}
        accessibilityRole="button"
        aria-label={unseen > 0 ? `${t.toNewest}, ${t.newMessages}: ${unseen}` : t.toNewest}
        style={[styles.button, { backgroundColor: theme.menu, borderColor: theme.border }]}
      >
        <Ionicons name="arrow-down" size={20} color={theme.text} />
        {unseen > 0 && (
          <View style={[styles.badge, { backgroundColor: theme.primary }]}>
            <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.count, { color: theme.primaryText }]}>
              {badgeCount(unseen)}
            </Text>
          </View>
        )}
      </Pressable>
    </Animated.View>
  );
}

/**
 * The badge sits over the corner of the button and takes no room beside it. It is a circle of 18
 * for a short count and grows sideways for a longer one, while its height is fixed, which is why
 * the scaling of its text is capped.
 */
const styles = StyleSheet.create({
  button: {
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: "center",
    justifyContent: "center",
    boxShadow: "0 2px 8px rgba(0, 0, 0, 0.18)",
  },
  badge: {
    position: "absolute",
    top: -6,
    right: -4,
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    paddingHorizontal: 4,
    alignItems: "center",
    justifyContent: "center",
  },
  count: { fontSize: 11, fontWeight: "700" },
});
