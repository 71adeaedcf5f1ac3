/*
 * Floats a button with the number of new posts over the top of the screen, and shows none at a
 * count of 0. The outer view stays mounted either way, so the polite live region is already there
 * when the text arrives, and the pill can fade in and out inside it.
 */
import { StyleSheet, View } from "react-native";
import Animated, { FadeInDown, FadeOutUp } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { feedMessages } from "./feedMessages";

const COMES_MS = 180;
const GOES_MS = 150;

/** Offers the posts that have come while the user was reading. */
export function NewPostsPill({ count, onPress }: { count: number; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(feedMessages);
  // Added to the offset from the top, so the pill clears a notch or status bar: an inset of 47
  // puts it at 55.
  const { top } = useSafeAreaInsets();
  return (
    <View aria-live="polite" style={[styles.place, { top: top + 8 }]}>
      {count > 0 && (
        <Animated.View entering={FadeInDown.duration(COMES_MS)} exiting={FadeOutUp.duration(GOES_MS)}>
          <Pressable
            accessibilityRole="button"
            onPress={onPress}
            hitSlop={6}
            style={({ pressed }) => [
              styles.pill,
              { backgroundColor: theme.primary },
              pressed && styles.pressed,
            ]}
          >
            <Ionicons name="arrow-up" size={15} color={theme.primaryText} />
            <Text style={[styles.label, { color: theme.primaryText }]}>{t.newPosts(count)}</Text>
          </Pressable>
        </Animated.View>
      )}
    </View>
  );
}

/**
 * The place spans the width to centre the pill; box-none lets touches beside the pill through to
 * the list. A pill at its minimum height of 36 answers to presses over 48, with the hit slop of 6
 * above and below.
 */
const styles = StyleSheet.create({
  place: {
    position: "absolute",
    left: 16,
    right: 16,
    zIndex: 2,
    alignItems: "center",
    pointerEvents: "box-none",
  },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderRadius: 18,
    boxShadow: "0 4px 12px rgba(0, 0, 0, 0.2)",
  },
  pressed: { opacity: 0.85 },
  label: { fontSize: 14, fontWeight: "600" },
});
