/*
 * Edits the description of the group straight in the shared answers. The help text is both passed
 * to the surrounding field and given to screen readers as the hint of the input.
 */
import { StyleSheet } from "react-native";
import { TextField } from "@/ui/controls/TextField";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import type { AnswerStore } from "../answers";
import { KIND_TEXT } from "../model/textKeys";
import { Field } from "../parts/Field";
import { createGroupMessages } from "../texts/createGroupMessages";

export function AboutBlock({ answers, ...texts }: { answers: AnswerStore; note?: string; help?: string }) {
  const t = useT(createGroupMessages);
  const about = useStorePart(answers, (now) => now.about);
  // Chooses only the example in the empty field. While no kind is picked, the example of "andet"
  // stands in, and the stored kind remains null.
  const kind = useStorePart(answers, (now) => now.kind);
  return (
    <Field label={t.aboutGroup} {...texts}>
      <TextField
        multiline
        value={about}
        onChangeText={(text) => answers.change({ about: text })}
        placeholder={t[KIND_TEXT[kind ?? "andet"].about]}
        aria-label={t.aboutGroup}
        accessibilityHint={texts.help}
        style={styles.lines}
      />
    </Field>
  );
}

/** With large text, the example of a description takes three lines. */
const styles = StyleSheet.create({ lines: { minHeight: 100 } });
