import { ScrollView, StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { Sheet } from "@/ui/sheets/Sheet";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { NOTE_MAX } from "./attendance";
import { attendanceMessages } from "../attendanceMessages";
import type { useAttendanceRequest } from "./useAttendanceRequest";

interface Props {
  asking: ReturnType<typeof useAttendanceRequest>;
  question: string | null;
}

/** Asks the organisers to let the viewer come, with a few words if they like. */
export function RequestSheet({ asking, question }: Props) {
  const theme = useTheme();
  const t = useT(attendanceMessages);
  const { open, close, busy, note, setNote, sheetError } = asking;
  const sending = busy === "send";
  const label = question ? t.questionLabel(question) : t.noteLabel;
  return (
    <Sheet open={open} onClose={close} locked={sending} maxHeightRatio={0.85}>
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={styles.form}
        keyboardShouldPersistTaps="handled"
        alwaysBounceVertical={false}
      >
        <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
          {t.requestDialogTitle}
        </Text>
        <Text style={[styles.text, { color: theme.muted }]}>{t.requestDialogIntro}</Text>
        <Text style={[styles.label, { color: theme.text }]}>{label}</Text>
        <TextField
          multiline
          value={note}
          onChangeText={setNote}
          maxLength={NOTE_MAX}
          editable={!sending}
          aria-label={label}
          accessibilityHint={t.noteLimit(NOTE_MAX)}
          style={styles.note}
        />
        <Text aria-hidden style={[styles.count, { color: theme.muted }]}>
          {t.noteCount(note.length, NOTE_MAX)}
        </Text>
        {sheetError !== null && (
          <Text role="alert" style={[styles.text, { color: theme.danger }]}>
            {sheetError}
          </Text>
        )}
        <View style={styles.buttons}>
          <Button
            variant="secondary"
            label={t.cancel}
            disabled={sending}
            onPress={close}
            style={styles.button}
          />
          <Button
            label={sending ? t.sending : t.sendRequest}
            busy={sending}
            onPress={() => void asking.send()}
            style={styles.button}
          />
        </View>
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  form: { gap: 8, paddingHorizontal: 20, paddingBottom: 12 },
  title: { fontSize: 17, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  label: { marginTop: 6, fontSize: 14, fontWeight: "500" },
  note: { minHeight: 100 },
  count: { alignSelf: "flex-end", fontSize: 12, fontWeight: "400" },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 10, marginTop: 4 },
  button: { flexGrow: 1, flexBasis: 130 },
});
