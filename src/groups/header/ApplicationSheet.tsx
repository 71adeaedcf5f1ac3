/*
 * Asks the questions of a group in a sheet and hands the answers to its owner, which sends them.
 * Each keystroke updates the state and the stored draft together, so that closing the sheet loses
 * nothing. Submitting neither closes the sheet nor removes the draft: the owner gets `drop` along
 * with the answers and calls it once they have arrived.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { isText } from "@/ui/forms/draftValues";
import { useFormDraft } from "@/ui/forms/useFormDraft";
import { Sheet } from "@/ui/sheets/Sheet";
import { SheetForm } from "@/ui/sheets/SheetForm";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupMessages } from "../groupMessages";

interface Props {
  open: boolean;
  groupId: number;
  /**
   * The text of a question is both its key in the answers and its React key, so no two questions
   * may have the same text.
   */
  questions: readonly string[];
  /** The application is on its way. */
  pending: boolean;
  onClose: () => void;
  /** Gets the answers by the text of each question. They are kept until `onSent` is called. */
  onSubmit: (answers: Record<string, string>, onSent: () => void) => void;
}

/** The questions that a group asks those who want to join. What was answered stays until the group has it. */
export function ApplicationSheet({ open, groupId, questions, pending, onClose, onSubmit }: Props) {
  const theme = useTheme();
  const t = useT(groupMessages);
  const { cancel, sendingDots } = useT(commonMessages);
  // The group's id is part of the key, so the draft for one group doesn't turn up in another.
  const { restored, keep, drop } = useFormDraft(`group:${groupId}:application`);
  // The restored draft is used only as the first state. Its values are `unknown` because stored
  // data may have another shape than expected, so they are checked where they are read.
  const [answers, setAnswers] = useState<Readonly<Record<string, unknown>>>(restored ?? {});
  // A question without an answer, or with a stored value that isn't text, reads as empty.
  const answerTo = (question: string) => (isText(answers[question]) ? answers[question] : "");
  const answer = (question: string, text: string) => {
    const now = { ...answers, [question]: text };
    setAnswers(now);
    // Spaces alone don't count as begun: if each answer is blank, an empty string is kept instead
    // of JSON.
    const isBegun = Object.values(now).some((one) => isText(one) && one.trim() !== "");
    keep(isBegun ? JSON.stringify(now) : "");
  };
  // Blank answers don't count, so " " keeps the button disabled.
  const complete = questions.every((question) => answerTo(question).trim() !== "");
  // Builds the answers from the present questions only, so a draft's answer to a question since
  // removed isn't sent.
  const submit = () =>
    onSubmit(Object.fromEntries(questions.map((question) => [question, answerTo(question)])), drop);

  return (
    <Sheet open={open} onClose={onClose} maxHeightRatio={0.9}>
      <SheetForm
        title={t.applyTitle}
        description={t.applyIntro}
        error={null}
        buttons={
          <View style={styles.buttons}>
            <Button variant="secondary" label={cancel} onPress={onClose} />
            <Button
              label={pending ? sendingDots : t.sendApplication}
              busy={pending}
              disabled={!complete}
              onPress={submit}
            />
          </View>
        }
      >
        {questions.map((question) => (
          <View key={question} style={styles.question}>
            <Text style={[styles.label, { color: theme.text }]}>{question}</Text>
            <TextField
              multiline
              value={answerTo(question)}
              onChangeText={(text) => answer(question, text)}
              aria-label={t.answerTo(question)}
              style={styles.answer}
            />
          </View>
        ))}
      </SheetForm>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  question: { gap: 6 },
  label: { fontSize: 15, fontWeight: "500" },
  answer: { minHeight: 64 },
  buttons: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", gap: 8 },
});
