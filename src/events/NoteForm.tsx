/*
 * Lays out a titled form with one note field, its help and length below, then an error and
 * whatever controls the caller passes in. It keeps no state: the note comes in as a prop and each
 * edit goes out through onChange, so the caller must feed the new text back for it to show.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { TextField } from "@/ui/controls/TextField";
import { ErrorLine } from "@/ui/ErrorLine";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { NOTE_MAX } from "./attend/attendance";

interface Props {
  title: string;
  /**
   * Left out when undefined; an empty string would still take up a line and its gap.
   */
  description?: string;
  /** Of the field. */
  label: string;
  /** Spoken with the field. */
  hint: string;
  /**
   * The whole text of the field, which accepts at most NOTE_MAX characters.
   */
  note: string;
  onChange: (note: string) => void;
  /** The note is on its way. */
  locked: boolean;
  /** Stands below the field, with how long the note is. */
  help?: string;
  /**
   * Ready to show, as the form doesn't count for itself. It is hidden from screen readers.
   */
  count: string;
  error: string | null;
  /** What is done with the note. */
  children: ReactNode;
}

/** What a sheet holds in which somebody may add a few words to what they do. */
export function NoteForm({
  title,
  description,
  label,
  note,
  locked,
  help,
  error,
  children,
  ...props
}: Props) {
  const theme = useTheme();
  // Taps are left to the children while the keyboard is open; otherwise the first press on a
  // button would only close the keyboard. The label is both drawn and given to the field as its
  // spoken name.
  return (
    <ScrollView
      style={styles.scroll}
      contentContainerStyle={styles.form}
      keyboardShouldPersistTaps="handled"
      alwaysBounceVertical={false}
    >
      <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
        {title}
      </Text>
      {description !== undefined && <Text style={[styles.text, { color: theme.muted }]}>{description}</Text>}
      <Text style={[styles.label, { color: theme.text }]}>{label}</Text>
      <TextField
        multiline
        value={note}
        onChangeText={props.onChange}
        maxLength={NOTE_MAX}
        editable={!locked}
        aria-label={label}
        accessibilityHint={props.hint}
        style={styles.note}
      />
      <View style={styles.below}>
        <Text style={[styles.small, styles.help, { color: theme.muted }]}>{help}</Text>
        <Text aria-hidden style={[styles.small, { color: theme.muted }]}>
          {props.count}
        </Text>
      </View>
      <ErrorLine text={error} style={styles.text} />
      {children}
    </ScrollView>
  );
}

/**
 * Without flexGrow 0 the scroll view would stretch to fill the space it is offered instead of
 * ending with its content.
 */
const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  form: { gap: 8, paddingHorizontal: 20, paddingBottom: 10 },
  title: { fontSize: 17, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  label: { marginTop: 6, fontSize: 14, fontWeight: "500" },
  note: { minHeight: 100 },
  below: { flexDirection: "row", gap: 12 },
  small: { fontSize: 12, lineHeight: 17, fontWeight: "400" },
  help: { flex: 1 },
});
