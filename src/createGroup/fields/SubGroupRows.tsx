/*
 * Edits the names of the sub-groups that are to be made along with the group, as rows over
 * fields.subGroups in the answer store.
 */
import { useT } from "@/ui/text/localisation";
import type { AnswerStore, CreateAnswers } from "../answers";
import { MAX_SUB_GROUPS, withSubGroups } from "../model/groupFields";
import { EditedList, TextRow } from "../parts/EditedList";
import { createGroupMessages } from "../texts/createGroupMessages";

const subGroups = ({ fields }: CreateAnswers) => fields.subGroups;

/**
 * Changes go through withSubGroups because the names and the hidden tabs depend on each other. It
 * compares the stored names with the new ones, so it is given the fields from answers.get() at the
 * moment of the change, before the new list is written.
 */
export function SubGroupRows({ answers }: { answers: AnswerStore }) {
  const t = useT(createGroupMessages);
  return (
    <EditedList
      answers={answers}
      listOf={subGroups}
      onChange={(names) => answers.changeFields(withSubGroups(answers.get().fields, names))}
      blank=""
      addLabel={t.addSubGroup}
      most={MAX_SUB_GROUPS}
    >
      {({ item, n, change, remove, autoFocus }) => (
        <TextRow
          label={t.subGroupPlaceholder(n)}
          value={item}
          onChangeText={change}
          maxLength={255}
          autoFocus={autoFocus}
          removeLabel={t.removeSubGroup(n)}
          onRemove={remove}
        />
      )}
    </EditedList>
  );
}
