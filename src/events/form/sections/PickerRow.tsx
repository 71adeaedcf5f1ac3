/*
 * Draws a label above a value, with the placeholder in its own colour while the value is empty,
 * and reports a press. It neither opens a picker nor keeps the value: the parent does both.
 */
import { StyleSheet, View } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { PressableRow } from "@/ui/rows/Row";
import { spoken } from "@/ui/rows/spoken";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface Props {
  /**
   * Used twice: shown above the value, and spoken together with it.
   */
  label: string;
  /** Empty while nothing is picked. */
  value: string;
  /**
   * Spoken as well while there is no value, so the row isn't announced by its label alone.
   */
  placeholder: string;
  onPress: () => void;
}

/** A row that opens what its value is picked in. */
export function PickerRow({ label, value, placeholder, onPress }: Props) {
  const theme = useTheme();
  return (
    <PressableRow
      accessibilityRole="button"
      aria-label={spoken(label, value || placeholder)}
      onPress={onPress}
    >
      <View style={styles.texts}>
        <Text style={[styles.label, { color: theme.muted }]}>{label}</Text>
        <Text style={[styles.value, { color: value ? theme.text : theme.placeholder }]}>
          {value || placeholder}
        </Text>
      </View>
      <Ionicons name="calendar-outline" size={20} color={theme.subtle} />
    </PressableRow>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 4 },
  label: { fontSize: 13, fontWeight: "500" },
  value: { fontSize: 16, fontWeight: "400" },
});
