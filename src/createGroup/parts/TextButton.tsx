import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface Props {
  label: string;
  /** What readers say where the label alone doesn't say enough. */
  spoken?: string;
  icon?: IoniconName;
  onPress: () => void;
  /** For the way back, which shouldn't draw the eye. */
  muted?: boolean;
  disabled?: boolean;
  /** For one that opens and closes a part of the form. */
  expanded?: boolean;
}

/** A button that is only a text, beside or below what it belongs to. */
export function TextButton({
  label,
  spoken = label,
  icon,
  onPress,
  muted = false,
  disabled = false,
  expanded,
}: Props) {
  const theme = useTheme();
  const colour = muted ? theme.muted : theme.primary;
  return (
    <Pressable
      onPress={() => !disabled && onPress()}
      accessibilityRole="button"
      aria-label={spoken}
      aria-disabled={disabled}
      aria-expanded={expanded}
      hitSlop={{ left: 8, right: 8 }}
      style={({ pressed }) => [styles.button, (pressed || disabled) && styles.dimmed]}
    >
      {icon && <Ionicons name={icon} size={18} color={colour} />}
      <Text style={[styles.label, { color: colour }]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: 6,
    maxWidth: "100%",
    minHeight: 44,
  },
  dimmed: { opacity: 0.5 },
  label: { flexShrink: 1, fontSize: 15, fontWeight: "500" },
});
