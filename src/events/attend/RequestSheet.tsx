/*
 * Draws the form for asking to attend an event: a sheet with a note field, a cancel button and a
 * send button. It keeps no state of its own, since the open flag, the note, the error and the
 * running action all arrive in `asking`. Typing and presses go back through the same object, so
 * the caller holds the hook and this component only shows where it stands.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { Sheet } from "@/ui/sheets/Sheet";
import { useT } from "@/ui/text/localisation";
import { attendanceMessages } from "../attendanceMessages";
import { NOTE_MAX } from "./attendance";
import type { useAttendanceRequest } from "./useAttendanceRequest";
import { NoteField } from "../NoteField";
import { SheetForm } from "@/ui/sheets/SheetForm";

interface Props {
  asking: ReturnType<typeof useAttendanceRequest>;
  /**
   * Becomes part of the field's label; null or an empty text gives the general note label.
   */
  question: string | null;
}

/** Asks the organisers to let the viewer come, with a few words if they like. */
export function RequestSheet({ asking, question }: Props) {
  const t = useT(attendanceMessages);
  const { open, close, busy, note, setNote, error } = asking;
  // Only a running send locks the sheet, the field and the buttons. A running withdrawal is
  // reported in the same `busy` and leaves them usable.
  const sending = busy === "send";
  return (
    <Sheet open={open} onClose={close} locked={sending} maxHeightRatio={0.85}>
      <SheetForm
        title={t.requestDialogTitle}
        description={t.requestDialogIntro}
        error={error}
        buttons={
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
              onPress={asking.send}
              style={styles.button}
            />
          </View>
        }
      >
        <NoteField
          label={question ? t.questionLabel(question) : t.noteLabel}
          hint={t.noteLimit(NOTE_MAX)}
          note={note}
          onChange={setNote}
          locked={sending}
          count={t.noteCount(note.length, NOTE_MAX)}
        />
      </SheetForm>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 10 },
  button: { flexGrow: 1, flexBasis: 130 },
});
