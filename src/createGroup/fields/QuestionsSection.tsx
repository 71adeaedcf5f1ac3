/*
 * Edits the questions that applicants answer, or shows a text in their place when the group's
 * settings call for no approval. The list lives in the answer store and is only hidden, so it is
 * there again once approval is needed.
 */
import { MAX_QUESTIONS } from "@/admin/settings/limits";
import { approvalNeeded } from "@/groups/approvalNeeded";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { AnswerStore, CreateAnswers } from "../answers";
import { EditedList, TextRow } from "../parts/EditedList";
import { Field } from "../parts/Field";
import { createGroupMessages } from "../texts/createGroupMessages";

/**
 * Stands outside the component so that EditedList gets the same function at each render.
 */
const questions = (answers: CreateAnswers) => answers.questions;

interface Props {
  answers: AnswerStore;
  /** Stands in place of the questions while nobody has to answer any. They are kept. */
  locked: string;
}

export function QuestionsSection({ answers, locked }: Props) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  // Asks approvalNeeded instead of reading requiresApproval, since that field counts in public
  // groups alone. With the default settings it is false, yet the group is private, so the
  // questions are asked.
  const areAsked = useStorePart(answers, ({ fields }) => approvalNeeded(fields));
  return (
    <Field label={t.questions} help={t.questionsHelp}>
      {areAsked ? (
        <EditedList
          answers={answers}
          listOf={questions}
          onChange={(list) => answers.change({ questions: list })}
          blank=""
          addLabel={t.addQuestion}
          most={MAX_QUESTIONS}
        >
          {({ item, n, change, remove, autoFocus }) => (
            <TextRow
              label={t.question(n)}
              value={item}
              onChangeText={change}
              autoFocus={autoFocus}
              removeLabel={t.removeQuestion(n)}
              onRemove={remove}
            />
          )}
        </EditedList>
      ) : (
        <Text style={{ color: theme.muted, fontSize: 14, lineHeight: 20, fontWeight: "400" }}>{locked}</Text>
      )}
    </Field>
  );
}
