import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { Pressable, type PressableProps } from "@/platform/Pressable";
import { useTheme } from "@/ui/theme";

export function Row(props: ViewProps) {
  return <View {...props} style={styles.row} />;
}

interface PressableRowProps extends Omit<PressableProps, "style" | "children"> {
  disabled?: boolean;
  children: ReactNode;
}

export function PressableRow({ disabled = false, ...props }: PressableRowProps) {
  const theme = useTheme();
  return (
    <Pressable
      {...props}
      disabled={disabled}
      aria-disabled={disabled}
      style={({ pressed }) => [
        styles.row,
        disabled && styles.dimmed,
        pressed && { backgroundColor: theme.surface2 },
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
