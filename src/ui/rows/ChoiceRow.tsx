/*
 * Draws a row that acts as a radio button, with a checkmark at its end while it is selected. It
 * knows nothing of the other choices: the owner has to pass `selected` to the right row after a
 * press. While `busy`, a spinner is shown and `PressableRow` refuses presses.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { Label, type LabelProps } from "./Label";
import { PressableRow } from "./Row";

interface Props extends LabelProps {
  selected: boolean;
  onPress: () => void;
  /**
   * Drawn as a small pill after the label; an empty string draws none. Where `spoken` is given, it
   * has to carry these words too, as it replaces them.
   */
  tag?: string;
  /** What a screen reader says in place of the row's own texts. */
  spoken?: string;
  disabled?: boolean;
  /** It is being found out whether this can be chosen. */
  busy?: boolean;
  accessibilityHint?: string;
}

/** One choice among several. */
export function ChoiceRow({
  selected,
  onPress,
  tag,
  spoken,
  disabled,
  busy = false,
  accessibilityHint,
  ...label
}: Props) {
  const theme = useTheme();
  return (
    <PressableRow
      accessibilityRole="radio"
      aria-checked={selected}
      aria-label={spoken}
      accessibilityHint={accessibilityHint}
      disabled={disabled}
      busy={busy}
      onPress={onPress}
    >
      <Label {...label} />
      {!!tag && (
        <View style={[styles.tag, { backgroundColor: theme.primaryMuted }]}>
          <Text style={{ color: theme.primary, fontSize: 12, fontWeight: "500" }}>{tag}</Text>
        </View>
      )}
      {busy && <ActivityIndicator color={theme.primary} aria-hidden />}
      {selected && <Ionicons name="checkmark" size={20} color={theme.primary} />}
    </PressableRow>
  );
}

const styles = StyleSheet.create({ tag: { borderRadius: 999, paddingHorizontal: 8, paddingVertical: 2 } });
