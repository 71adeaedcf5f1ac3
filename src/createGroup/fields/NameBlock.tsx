/*
 * Edits the required name of the group in the shared answers, and shows an error after a try
 * without one. The screen sets `nameError` and moves the focus here through `field`; typing clears
 * the error again.
 */
import type { RefObject } from "react";
import type { TextInput } from "react-native";
import { TextField } from "@/ui/controls/TextField";
import { ErrorLine } from "@/ui/ErrorLine";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import { isNameless, type AnswerStore } from "../answers";
import { KIND_TEXT } from "../model/textKeys";
import { Field, FIELD_LINES } from "../parts/Field";
import { createGroupMessages } from "../texts/createGroupMessages";

interface Props {
  answers: AnswerStore;
  help?: string;
  /** By which the screen moves the user to the field. */
  field: RefObject<TextInput | null>;
}

export function NameBlock({ answers, help, field }: Props) {
  const t = useT(createGroupMessages);
  const name = useStorePart(answers, (now) => now.name);
  const kind = useStorePart(answers, (now) => now.kind);
  // Both parts are needed: an untouched empty field has no error yet, and a name filled in
  // otherwise ends it. After a failed try, a name of two spaces counts as missing, since it is
  // trimmed first.
  const isMissing = useStorePart(answers, (now) => now.nameError && isNameless(now));
  return (
    <Field label={t.groupName} required help={help}>
      <TextField
        ref={field}
        value={name}
        onChangeText={(text) => answers.change({ name: text, nameError: false })}
        placeholder={t[KIND_TEXT[kind ?? "andet"].name]}
        aria-label={t.groupName}
        accessibilityHint={help}
        maxLength={255}
        invalid={isMissing}
      />
      <ErrorLine text={isMissing && t.groupNameMissing} gap={FIELD_LINES} />
    </Field>
  );
}
