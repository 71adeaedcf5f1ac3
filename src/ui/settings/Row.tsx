/*
 * Draws horizontal settings rows from one shared style, as a plain view or as a pressable. The
 * pressable row tells disabled from busy: both dim it and are announced as disabled, but busy
 * leaves the Pressable enabled and drops the press in the handler.
 */
import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { Pressable, type PressableProps } from "@/platform/Pressable";
import { useTheme } from "@/ui/theme";

export function Row(props: ViewProps) {
  // The style comes after the spread, so a style passed by the caller is replaced, not merged.
  return <View {...props} style={styles.row} />;
}

interface PressableRowProps extends Omit<PressableProps, "style" | "children"> {
  disabled?: boolean;
  /** Refuses presses too, but isn't switched off: it would lose the keyboard's focus. */
  busy?: boolean;
  children: ReactNode;
}

export function PressableRow({ disabled = false, busy, onPress, ...props }: PressableRowProps) {
  const theme = useTheme();
  // Drives looks and announcement alike; an undefined busy counts as not busy.
  const refuses = disabled || busy === true;
  return (
    <Pressable
      {...props}
      onPress={(event) => !busy && onPress?.(event)}
      // An explicit false would overrule what readers are told below.
      disabled={disabled || undefined}
      aria-disabled={refuses}
      aria-busy={busy}
      style={({ pressed }) => [
        styles.row,
        refuses && styles.dimmed,
        pressed && !refuses && { backgroundColor: theme.surface2 },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  dimmed: { opacity: 0.5 },
});
