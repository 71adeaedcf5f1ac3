/*
 * Gives rows their shared height, padding and gaps, plain in `Row` and pressable in
 * `PressableRow`. Disabled and busy look alike, since both dim the row and stop the pressed
 * colour, but they reach `Pressable` by different ways.
 */
import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { Pressable, type PressableProps } from "@/platform/Pressable";
import { useTheme } from "@/ui/theme";

export function Row(props: ViewProps) {
  return <View {...props} style={styles.row} />;
}

interface PressableRowProps extends Omit<PressableProps, "style" | "children"> {
  disabled?: boolean;
  /** Refuses presses as well, but keeps the keyboard's focus, which a disabled row loses. */
  busy?: boolean;
  children: ReactNode;
}

export function PressableRow({ disabled = false, busy, onPress, ...props }: PressableRowProps) {
  const theme = useTheme();
  // Drives the look and `aria-disabled`, so a busy row is also announced as disabled. `Pressable`
  // itself stays enabled then, and the `!busy` check in `onPress` is what stops the press.
  const refuses = disabled || busy === true;
  return (
    <Pressable
      {...props}
      onPress={(event) => !busy && onPress?.(event)}
      // `false` would overrule `aria-disabled` below.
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
