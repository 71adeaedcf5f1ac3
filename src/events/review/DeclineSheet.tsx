import { useState } from "react";
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Button } from "@/ui/controls/Button";
import { Sheet } from "@/ui/sheets/Sheet";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { NOTE_MAX } from "../attend/attendance";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { NoteForm } from "../NoteForm";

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

function DeclineForm({ count, busy, onCancel, onConfirm, ...texts }: FormProps) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const { cancel } = useT(commonMessages);
  const [message, setMessage] = useState("");
  const length = t.charCount(message.length, NOTE_MAX);
  return (
    <NoteForm
      title={texts.title ?? t.declineTitle(count)}
      description={texts.description}
      label={t.declineMessage}
      hint={`${t.declineMessageHelp} ${length}`}
      note={message}
      onChange={setMessage}
      locked={busy}
      help={t.declineMessageHelp}
      count={length}
      error={texts.error}
    >
      <Button
        variant="destructive"
        label={busy ? t.declining : (texts.confirmLabel ?? t.decline)}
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
    </NoteForm>
  );
}

const styles = StyleSheet.create({
  cancel: { minHeight: 44, alignItems: "center", justifyContent: "center" },
  cancelText: { fontSize: 15, fontWeight: "500" },
  dimmed: { opacity: 0.6 },
});
