import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** Between the lines of a field. */
export const FIELD_LINES = 6;

interface Props {
  /** Without it, what stands around the field names it. */
  label?: string;
  required?: boolean;
  /** A word after the label, such as "optional". */
  note?: string;
  help?: ReactNode;
  children: ReactNode;
}

/** A part of a form: what it is called, what explains it, and what to fill in. */
export function Field({ label, required = false, note, help, children }: Props) {
  const theme = useTheme();
  return (
    <View style={styles.field}>
      {label !== undefined && (
        <Text style={[styles.label, { color: theme.text }]}>
          {label}
          {required && <Text style={{ color: theme.danger, fontWeight: "600" }}> *</Text>}
          {note !== undefined && (
            <Text style={[styles.note, { color: theme.muted }]}>{`\u00A0 ${note}`}</Text>
          )}
        </Text>
      )}
      {help !== undefined && <Help>{help}</Help>}
      {children}
    </View>
  );
}

export function Help({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return <Text style={[styles.help, { color: theme.muted }]}>{children}</Text>;
}

const styles = StyleSheet.create({
  field: { gap: FIELD_LINES },
  label: { fontSize: 16, fontWeight: "600" },
  note: { fontSize: 13, fontWeight: "400" },
  help: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
