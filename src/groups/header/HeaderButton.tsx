/*
 * Draws a pressable button in one of two tones, with a spinner in place of the icon while work is
 * under way. The caller owns the busy and disabled states; they are only turned into looks,
 * accessibility attributes and whether a press is passed on.
 */
import { ActivityIndicator, StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { MOST_SCALED } from "./measures";

interface Props {
  label: string;
  onPress: () => void;
  tone?: "primary" | "warn";
  icon?: IoniconName;
  /**
   * Swallows presses and swaps the icon for a spinner, while the label stays.
   */
  busy?: boolean;
  disabled?: boolean;
}

/** What somebody who isn't a member can do about it. */
export function HeaderButton({
  label,
  onPress,
  tone = "primary",
  icon,
  busy = false,
  disabled = false,
}: Props) {
  const theme = useTheme();
  // The second colour serves the spinner, the icon and the label alike.
  const [background, colour] =
    tone === "primary" ? [theme.primary, theme.primaryText] : [theme.warnBg, theme.warn];
  // The opacity is settled in order: 0.5 when disabled, even if busy too; 0.8 while pressed,
  // unless busy; otherwise 1.
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={label}
      aria-busy={busy}
      aria-disabled={busy || disabled}
      // `false` would overrule `aria-disabled`.
      disabled={disabled || undefined}
      // A busy button isn't switched off: it would lose the keyboard's focus.
      onPress={() => !busy && onPress()}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: background, opacity: disabled ? 0.5 : pressed && !busy ? 0.8 : 1 },
      ]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={colour} aria-hidden />
      ) : (
        icon && <Ionicons name={icon} size={18} color={colour} />
      )}
      <Text maxFontSizeMultiplier={MOST_SCALED} style={[styles.label, { color: colour }]}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 10,
  },
  label: { flexShrink: 1, fontSize: 15, fontWeight: "600", textAlign: "center" },
});
