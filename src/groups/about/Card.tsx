/*
 * Draws the bordered box with a heading that the parts of the about page share; what stands under
 * the heading is left to the caller.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** A titled part of what a group says about itself. */
export function Card({ title, children }: { title: string; children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: theme.bg, borderColor: theme.cardBorder }]}>
      <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

/**
 * The gap of 10 separates the title from the content and the children from one another. A hairline
 * is the thinnest line the device can draw.
 */
const styles = StyleSheet.create({
  card: {
    gap: 10,
    paddingHorizontal: GUTTER + 6,
    paddingVertical: 14,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
  },
  title: { fontSize: 17, fontWeight: "600" },
});
