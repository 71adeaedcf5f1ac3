/*
 * Edits a conversation's name in a text field and hands the result to onRename. Saving tidies the
 * text, skips the request when nothing has changed, and otherwise runs it through useSubmit, which
 * supplies the busy state and the error shown below the field. The form never closes itself: it
 * calls onDone after a cancel, an unchanged name or a successful save, and stays open after a
 * failure.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { dmMessages } from "@/messages/dmMessages";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { useSubmit } from "@/ui/forms/useSubmit";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useStillShown } from "@/ui/useStillShown";

const LONGEST_NAME = 100;

interface RenameFormProps {
  name: string | null;
  onRename: (name: string | null) => Promise<void>;
  onDone: () => void;
}

/** Gives a conversation a name, or takes it away. */
export function RenameForm({ name, onRename, onDone }: RenameFormProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  // Read once, when the form mounts. A name that arrives from elsewhere later doesn't overwrite
  // what is being typed.
  const [text, setText] = useState(name ?? "");
  const { running, error, submit } = useSubmit();
  const isShown = useStillShown();
  const failed = error !== null;

  const save = async () => {
    // Spaces alone count as no name: "  " becomes null, which takes the name away.
    const wanted = text.trim() || null;
    // Both sides treat an empty name as null. With the name "Hej", the text " Hej " trims to the
    // same and closes the form without a request or a vibration.
    if (wanted === (name || null)) return onDone();
    if (
      !(await submit(
        "save",
        () => onRename(wanted),
        () => t.nameNotSaved,
        text,
      ))
    )
      return;
    notificationAsync(NotificationFeedbackType.Success).catch(() => {});
    // Another renaming may have begun since.
    if (isShown()) onDone();
  };
  return (
    <View style={styles.form}>
      <TextField
        value={text}
        onChangeText={setText}
        autoFocus
        selectTextOnFocus
        placeholder={t.nameConversation}
        aria-label={t.conversationName}
        maxLength={LONGEST_NAME}
        returnKeyType="done"
        onSubmitEditing={() => void save()}
        invalid={failed}
      />
      <Text
        accessibilityRole={failed ? "alert" : undefined}
        style={[styles.hint, { color: failed ? theme.danger : theme.muted }]}
      >
        {error ?? t.nameHint}
      </Text>
      <View style={styles.buttons}>
        <Button label={common.cancelAccent} variant="secondary" onPress={onDone} style={styles.button} />
        <Button
          label={common.save}
          accessibilityLabel={t.saveName}
          busy={running !== null}
          onPress={() => void save()}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { alignSelf: "stretch", gap: 8, marginTop: 14 },
  hint: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  buttons: { flexDirection: "row", gap: 10, marginTop: 4 },
  button: { flex: 1 },
});
