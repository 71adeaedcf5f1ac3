import type { ReactElement } from "react";
import { ActivityIndicator, StyleSheet, type StyleProp, type ViewStyle } from "react-native";
import { LinearGradient } from "expo-linear-gradient";
import { Pressable } from "@/platform/Pressable";
import { BRAND_GRADIENT } from "./brandGradient";
import { IconLabel } from "./IconLabel";

interface GradientButtonProps {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  busy?: boolean;
  icon?: ReactElement;
  style?: StyleProp<ViewStyle>;
}

/** The main action of a screen in the brand's colours, the same in every palette. */
export function GradientButton({
  label,
  onPress,
  disabled = false,
  busy = false,
  icon,
  style,
}: GradientButtonProps) {
  return (
    <Pressable
      onPress={() => !busy && onPress()}
      disabled={disabled}
      accessibilityRole="button"
      aria-label={label}
      aria-busy={busy}
      style={({ pressed }) => [styles.box, { opacity: disabled ? 0.5 : pressed && !busy ? 0.9 : 1 }, style]}
    >
      <LinearGradient colors={BRAND_GRADIENT} start={LEFT} end={RIGHT} style={styles.row}>
        <IconLabel
          icon={busy ? <ActivityIndicator color="#fff" aria-hidden /> : icon}
          label={label}
          style={styles.label}
        />
      </LinearGradient>
    </Pressable>
  );
}

const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };

const styles = StyleSheet.create({
  box: { borderRadius: 12, overflow: "hidden" },
  row: {
    minHeight: 46,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    paddingHorizontal: 8,
    paddingVertical: 6,
  },
  label: { color: "#fff", fontSize: 15, fontWeight: "500" },
});
