import { StyleSheet, View } from "react-native";
import { TextInput } from "@/ui/TextInput";

interface Props {
  value: string;
  onChange: (password: string) => void;
  /** How far the slot ends above the lower edge of what it lies over. */
  bottom: number;
}

/** A password field that nobody sees: with one in sight of it, the phone offers to fill in a whole login. */
export function SavedPasswordSlot({ value, onChange, bottom }: Props) {
  return (
    <View style={[styles.slot, { bottom }]} aria-hidden importantForAccessibility="no-hide-descendants">
      <TextInput
        style={styles.field}
        value={value}
        onChangeText={onChange}
        secureTextEntry
        textContentType="password"
        autoComplete="current-password"
        importantForAutofill="yes"
        tabIndex={-1}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { position: "absolute", top: 0, left: 0, right: 0, pointerEvents: "none" },
  field: { flex: 1, padding: 0, borderWidth: 0, color: "transparent", backgroundColor: "transparent" },
});
