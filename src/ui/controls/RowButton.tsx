import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";

interface Props {
  icon: IoniconName;
  /** Spoken: the button shows no text. */
  label: string;
  color: string;
  disabled?: boolean;
  onPress: () => void;
}

/** One of several small buttons at the end of a row, such as those that move it. */
export function RowButton({ icon, label, color, disabled = false, onPress }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={label}
      // A button that is disabled loses the keyboard's focus, and here it may only be so until the next press.
      aria-disabled={disabled}
      onPress={() => !disabled && onPress()}
      style={[styles.button, disabled && styles.dimmed]}
    >
      <Ionicons name={icon} size={20} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  dimmed: { opacity: 0.3 },
});
