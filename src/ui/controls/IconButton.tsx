import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { badgeCount } from "@/ui/text/counts";
import { useTheme } from "@/ui/theme";

interface IconButtonProps {
  /** Spoken: the button shows no text. */
  label: string;
  onPress: () => void;
  busy?: boolean;
  badge?: number;
  /** Says what the badge counts, with the full count in it. */
  badgeLabel?: string;
  children: ReactNode;
}

export function IconButton({
  label,
  onPress,
  busy = false,
  badge = 0,
  badgeLabel,
  children,
}: IconButtonProps) {
  const theme = useTheme();
  const spoken = badge > 0 && badgeLabel ? `${label}, ${badgeLabel}` : label;
  return (
    <Pressable
      onPress={() => !busy && onPress()}
      hitSlop={TOUCH_MARGIN}
      accessibilityRole="button"
      aria-label={spoken}
      aria-busy={busy}
      style={({ pressed }) => [
        styles.box,
        { borderColor: theme.fieldBorder, backgroundColor: pressed && !busy ? theme.surface : theme.card },
      ]}
    >
      {busy ? <ActivityIndicator size="small" color={theme.text} aria-hidden /> : children}
      {badge > 0 && (
        <View style={[styles.badge, { backgroundColor: theme.danger }]}>
          <Text style={styles.count} maxFontSizeMultiplier={1.4}>
            {badgeCount(badge)}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

const TOUCH_MARGIN = { top: 4, bottom: 4 };

const styles = StyleSheet.create({
  box: {
    width: 44,
    height: 36,
    borderRadius: 8,
    borderWidth: 1,
    alignItems: "center",
    justifyContent: "center",
  },
  badge: {
    position: "absolute",
    top: -7,
    right: -7,
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    paddingHorizontal: 4,
    alignItems: "center",
    justifyContent: "center",
  },
  count: { color: "#ffffff", fontSize: 10, fontWeight: "700" },
});
