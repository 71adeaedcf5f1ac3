/*
 * Draws a row that acts as a checkbox. It keeps no state: a press only calls `onPress`, and the
 * mark changes when the owner passes another `checked`. The label props go on to `Label`, while
 * `PressableRow` handles dimming and refusing when disabled.
 */
import { Ionicons } from "@/ui/icons/Ionicons";
import { useTheme } from "@/ui/theme";
import { Label, type LabelProps } from "./Label";
import { PressableRow } from "./Row";

interface Props extends LabelProps {
  checked: boolean;
  onPress: () => void;
  disabled?: boolean;
  accessibilityHint?: string;
}

/** One of several independent checks. */
export function CheckRow({ checked, onPress, disabled, accessibilityHint, ...label }: Props) {
  const theme = useTheme();
  return (
    <PressableRow
      accessibilityRole="checkbox"
      aria-checked={checked}
      accessibilityHint={accessibilityHint}
      disabled={disabled}
      onPress={onPress}
    >
      <Label {...label} />
      {checked ? (
        <Ionicons name="checkmark-circle" size={24} color={theme.primary} />
      ) : (
        <Ionicons name="ellipse-outline" size={24} color={theme.subtle} />
      )}
    </PressableRow>
  );
}
