/*
 * Gives recordings and files the same bordered row in the theme's colours, and leaves its content
 * to the caller.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useTheme } from "@/ui/theme";

/** The row in which a recording or a file stands. */
export function ChipFrame({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={[styles.frame, { backgroundColor: theme.surface, borderColor: theme.border }]}>
      {children}
    </View>
  );
}

/**
 * The height is a minimum, so taller content makes the row grow instead of being cut.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 52,
    paddingHorizontal: 10,
    paddingVertical: 7,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 10,
  },
});
