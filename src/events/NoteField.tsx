import { StyleSheet, View } from "react-native";
import { TextField } from "@/ui/controls/TextField";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { NOTE_MAX } from "./attend/attendance";

interface Props {
  label: string;
  /** Spoken with the field. */
  hint: string;
  note: string;
  onChange: (note: string) => void;
  /** The note is on its way. */
  locked: boolean;
  /** Stands below the field, with how long the note is. */
  help?: string;
  count: string;
}

/** A few words that somebody may add to a request, or to the answer to one. */
export function NoteField({ label, hint, note, onChange, locked, help, count }: Props) {
  const theme = useTheme();
  return (
    <View style={styles.field}>
      <Text style={[styles.label, { color: theme.text }]}>{label}</Text>
      <TextField
        multiline
        value={note}
        onChangeText={onChange}
        maxLength={NOTE_MAX}
        editable={!locked}
        aria-label={label}
        accessibilityHint={hint}
        style={styles.note}
      />
      <View style={styles.below}>
        <Text style={[styles.small, styles.help, { color: theme.muted }]}>{help}</Text>
        <Text aria-hidden style={[styles.small, { color: theme.muted }]}>
          {count}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  label: { fontSize: 14, fontWeight: "500" },
  note: { minHeight: 100 },
  below: { flexDirection: "row", gap: 12 },
  small: { fontSize: 12, lineHeight: 17, fontWeight: "400" },
  help: { flex: 1 },
});
