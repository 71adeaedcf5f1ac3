import type { ReactElement } from "react";
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme, type ThemePalette } from "@/ui/theme";

const VARIANTS = {
  primary: (theme: ThemePalette) => colours(theme.primary, theme.primaryText, theme.primary),
  secondary: (theme: ThemePalette) => colours(theme.field, theme.text, theme.fieldBorder),
  outline: (theme: ThemePalette) => colours("transparent", theme.primary, theme.primary),
  destructive: (theme: ThemePalette) => colours(theme.danger, theme.bg, theme.danger),
};

function colours(backgroundColor: string, label: string, borderColor: string) {
  return { box: { backgroundColor, borderColor }, label };
}

interface ButtonProps {
  label: string;
  onPress: () => void;
  variant?: keyof typeof VARIANTS;
  size?: "regular" | "small";
  icon?: IoniconName | ReactElement;
  iconEnd?: ReactElement;
  /** Something runs because of the button: it refuses presses. */
  busy?: boolean;
  disabled?: boolean;
  /** Looks disabled but takes presses, so that the screen can say what is missing. */
  waiting?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  accessibilityHint?: string;
}

export function Button({
  label,
  onPress,
  variant = "primary",
  size = "regular",
  icon,
  iconEnd,
  busy = false,
  disabled = false,
  waiting = false,
  style,
  accessibilityLabel = label,
  accessibilityHint,
}: ButtonProps) {
  const colour = VARIANTS[variant](useTheme());
  const measures = size === "small" ? small : regular;
  const iconSize = size === "small" ? 15 : 17;
  const opacity = (pressed: boolean) => {
    if (disabled || waiting) return 0.5;
    if (busy) return 0.7;
    return pressed ? 0.8 : 1;
  };

  const start = () => {
    if (busy) return <ActivityIndicator size={iconSize} color={colour.label} aria-hidden />;
    if (typeof icon === "string") return <Ionicons name={icon} size={iconSize} color={colour.label} />;
    return icon;
  };
  return (
    <Pressable
      hitSlop={size === "small" ? SMALL_MARGIN : undefined}
      // A busy button isn't switched off: it would lose the keyboard's focus.
      onPress={() => !busy && onPress()}
      // `false` would overrule `aria-disabled` below.
      disabled={disabled || undefined}
      accessibilityRole="button"
      aria-label={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      aria-busy={busy}
      aria-disabled={busy || disabled || waiting}
      style={({ pressed }) => [styles.box, measures.box, colour.box, { opacity: opacity(pressed) }, style]}
    >
      {start()}
      <Text style={[styles.label, measures.label, { color: colour.label }]}>{label}</Text>
      {iconEnd}
      {/* Android gives no touches to what is reported disabled, only to what lies on it. */}
      {waiting && <View collapsable={false} style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

/** Makes a small button 44 high for fingers. */
const SMALL_MARGIN = { top: 6, bottom: 6 };

const styles = StyleSheet.create({
  box: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    maxWidth: "100%",
  },
  label: { fontWeight: "600", textAlign: "center", flexShrink: 1 },
});

const regular = StyleSheet.create({
  box: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 6, gap: 8, borderRadius: 10 },
  label: { fontSize: 15 },
});

const small = StyleSheet.create({
  box: { minWidth: 44, minHeight: 32, paddingHorizontal: 12, paddingVertical: 4, gap: 4, borderRadius: 8 },
  label: { fontSize: 14 },
});
