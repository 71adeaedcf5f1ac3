import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { Sheet } from "@/ui/sheets/Sheet";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { NOTE_MAX } from "../attend/attendance";
import { inviteOnlyMessages } from "../inviteOnlyMessages";

interface FormProps {
  /** How many people are declined. */
  count: number;
  title?: string;
  description?: string;
  confirmLabel?: string;
  busy: boolean;
  error: string | null;
  onCancel: () => void;
  onConfirm: (message: string) => void;
}

/** Declines people, with a few words from the organisers if they like. */
export function DeclineSheet({ open, ...form }: FormProps & { open: boolean }) {
  return (
    <Sheet open={open} onClose={form.onCancel} locked={form.busy} maxHeightRatio={0.85}>
      {/* Each opening begins with an empty message. */}
      {open && <DeclineForm {...form} />}
    </Sheet>
  );
}

function DeclineForm({
  count,
  title,
  description,
  confirmLabel,
  busy,
  error,
  onCancel,
  onConfirm,
}: FormProps) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const { cancel } = useT(commonMessages);
  const [message, setMessage] = useState("");
  const counter = t.charCount(message.length, NOTE_MAX);
  return (
    <ScrollView
      style={styles.scroll}
      contentContainerStyle={styles.form}
      keyboardShouldPersistTaps="handled"
      alwaysBounceVertical={false}
    >
      <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
        {title ?? t.declineTitle(count)}
      </Text>
      {description !== undefined && <Text style={[styles.text, { color: theme.muted }]}>{description}</Text>}
      <Text style={[styles.label, { color: theme.text }]}>{t.declineMessage}</Text>
      <TextField
        multiline
        value={message}
        onChangeText={setMessage}
        maxLength={NOTE_MAX}
        editable={!busy}
        aria-label={t.declineMessage}
        accessibilityHint={`${t.declineMessageHelp} ${counter}`}
        style={styles.message}
      />
      <View style={styles.help}>
        <Text style={[styles.helpText, { color: theme.muted }]}>{t.declineMessageHelp}</Text>
        <Text aria-hidden style={[styles.small, { color: theme.muted }]}>
          {counter}
        </Text>
      </View>
      <View aria-live="polite">
        {error !== null && <Text style={[styles.text, { color: theme.danger }]}>{error}</Text>}
      </View>
      <Button
        variant="destructive"
        label={busy ? t.declining : (confirmLabel ?? t.decline)}
        busy={busy}
        onPress={() => onConfirm(message)}
      />
      <Pressable
        onPress={onCancel}
        disabled={busy}
        accessibilityRole="button"
        style={({ pressed }) => [styles.cancel, (pressed || busy) && styles.dimmed]}
      >
        <Text style={[styles.cancelText, { color: theme.muted }]}>{cancel}</Text>
      </Pressable>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  form: { gap: 8, paddingHorizontal: 20, paddingBottom: 8 },
  title: { fontSize: 17, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  label: { marginTop: 6, fontSize: 14, fontWeight: "500" },
  message: { minHeight: 100 },
  help: { flexDirection: "row", gap: 12, marginBottom: 4 },
  helpText: { flex: 1, fontSize: 12, lineHeight: 17, fontWeight: "400" },
  small: { fontSize: 12, fontWeight: "400" },
  cancel: { minHeight: 44, alignItems: "center", justifyContent: "center" },
  cancelText: { fontSize: 15, fontWeight: "500" },
  dimmed: { opacity: 0.6 },
});
