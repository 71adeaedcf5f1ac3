/*
 * Takes one word at a time from a text field and sends it to the group's list. The keyboard's done
 * key and the button both run the same function, which trims the text, submits it through
 * useSubmit and then has the list read again. The running state and the error come back from
 * useSubmit and drive the spinner and the section's error text.
 */
import { useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useApi } from "@/session/api/ApiContext";
import { sendTyped } from "@/ui/forms/sendTyped";
import { useSubmit } from "@/ui/forms/useSubmit";
import { FieldRow } from "@/ui/rows/FieldRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { failText } from "../failText";
import { wordMessages } from "./wordMessages";

interface Props {
  slug: string;
  /** The list has one more, or may have. */
  onAdded: () => Promise<unknown>;
}

/** Puts a word on the group's list; the field stays in use for the next one. */
export function AddWord({ slug, onAdded }: Props) {
  const theme = useTheme();
  const t = useT(wordMessages);
  const { add: label } = useT(commonMessages);
  const api = useApi();
  const [text, setText] = useState("");
  const { running, error, submit } = useSubmit();
  // The trimmed form is what is sent, compared and named in an error, while the field keeps the
  // text as typed: " spam " is sent as "spam".
  const word = text.trim();
  // `running` is null when nothing is being sent, so any other value counts as adding.
  const isAdding = running !== null;

  const add = async () => {
    // The check has to be here, since the done key gets here without regard to `isReady` and the
    // button stays pressable. Three spaces trim to "" and send nothing.
    if (word === "") return;
    // The raw `text` goes along with its setter, not the trimmed word, because that is what the
    // field holds at this moment.
    const send = () => sendTyped(text, setText, () => api.addBannedWord(slug, word));
    // The field may have the next one by then.
    const tell = (failure: unknown) => `${word}: ${failText(failure, t.addWordFailed, t.wordAlreadyListed)}`;
    // The code below runs only when the submission has ended, so the list is not read before the
    // server has had the word.
    await submit("save", send, tell);
    // After a failure too: it may be there from another moderator, or because only the answer was lost.
    void onAdded();
  };
  // Governs the looks and what assistive technology is told: the label's colour, the pressed style
  // and `aria-disabled`.
  const isReady = word !== "" && !isAdding;
  return (
    <Section footer={t.wordlistHelp} error={error}>
      <View style={styles.row}>
        <View style={styles.field}>
          <FieldRow
            label={t.addWord}
            labelHidden
            placeholder={t.addWordPlaceholder}
            value={text}
            onChangeText={setText}
            autoCapitalize="none"
            autoCorrect={false}
            returnKeyType="done"
            blurOnSubmit={false}
            onSubmitEditing={() => void add()}
          />
        </View>
        <Pressable
          accessibilityRole="button"
          aria-label={label}
          aria-busy={isAdding}
          aria-disabled={!isReady}
          onPress={() => void add()}
          style={({ pressed }) => [styles.add, pressed && isReady && styles.pressed]}
        >
          {isAdding ? (
            <ActivityIndicator color={theme.primary} aria-hidden />
          ) : (
            <Text style={[styles.label, { color: isReady ? theme.primary : theme.muted }]}>{label}</Text>
          )}
        </Pressable>
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  field: { flex: 1 },
  add: { minWidth: 44, minHeight: 44, paddingHorizontal: 16, alignItems: "center", justifyContent: "center" },
  label: { fontSize: 16, fontWeight: "600" },
  pressed: { opacity: 0.6 },
});
