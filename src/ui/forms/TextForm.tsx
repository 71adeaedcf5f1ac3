import { Stack } from "expo-router";
import { Fragment, useEffect, type ReactNode } from "react";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { isText } from "./draftValues";
import { useForm } from "./useForm";
import { useFormDraft } from "./useFormDraft";

interface TextFormField {
  /** Also tells the fields apart. */
  label: string;
  initial: string;
  placeholder?: string;
  multiline?: boolean;
  maxLength?: number;
  required?: boolean;
  /** Draws something else than a field for text, below the others. */
  render?: (value: string, change: (value: string) => void) => ReactNode;
}

interface TextFormProps {
  title: string;
  fields: readonly TextFormField[];
  /**
   * Gets the trimmed texts in the order of the fields, and which of them the user has changed: others may change the
   * rest. The page closes when it has succeeded.
   */
  onSave: (texts: string[], changed: boolean[]) => Promise<unknown>;
  /** What is said of a failure for which the server has no words, or makes the text of the failure. */
  failure: string | ((error: unknown) => string);
  saveLabel?: string;
  /** Keeps what was typed under this key until it is saved or given up; for texts that take a while to write. */
  draftKey?: string;
  footer?: ReactNode;
  dockSpace?: number;
}

/** A page on which a few texts are changed and saved together. */
export function TextForm({
  title,
  fields,
  onSave,
  failure,
  saveLabel,
  draftKey,
  footer,
  dockSpace,
}: TextFormProps) {
  const { restored, keep, drop } = useFormDraft(draftKey ?? null, { onGone: () => form.close() });
  const textsIn = (values: Texts) => fields.map((_, index) => values[index]?.trim() ?? "");
  const form = useForm<Texts>({
    from: Object.fromEntries(fields.map(({ initial }, index) => [index, initial])),
    restored: restored && fitting(restored, fields.length),
    valid: (values) => textsIn(values).every((text, index) => !fields[index]?.required || text !== ""),
    onSave: (values, edits) =>
      onSave(
        textsIn(values),
        fields.map((_, index) => index in edits),
      ).then(drop),
    onDiscard: drop,
    failed: failure,
    label: saveLabel,
  });
  useEffect(() => keep(form.draft), [form.draft, keep]);
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title }} />
      <Section footer={footer} error={form.error}>
        {fields.map(
          ({ initial: _initial, required: _required, render, ...field }, index) =>
            !render && (
              <FieldRow
                key={field.label}
                {...field}
                value={form.values[index] ?? ""}
                onChangeText={(text) => form.change({ [index]: text })}
                autoFocus={index === 0}
              />
            ),
        )}
      </Section>
      {fields.map(({ label, render }, index) => (
        <Fragment key={label}>
          {render?.(form.values[index] ?? "", (value) => form.change({ [index]: value }))}
        </Fragment>
      ))}
    </ListScreen>
  );
}

/** By the place of each field. */
type Texts = Record<number, string>;

function fitting(draft: Record<string, unknown>, count: number): Texts {
  const texts = Array.from({ length: count }, (_, index) => [index, draft[index]] as const);
  return Object.fromEntries(texts.filter((entry): entry is [number, string] => isText(entry[1])));
}
