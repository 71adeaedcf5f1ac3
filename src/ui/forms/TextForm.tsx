import { Stack } from "expo-router";
import { useEffect, type ReactNode } from "react";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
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
}

interface TextFormProps {
  title: string;
  fields: readonly TextFormField[];
  /** Gets the trimmed texts in the order of the fields; the page closes when it has succeeded. */
  onSave: (texts: string[]) => Promise<unknown>;
  /** What is said of a failure for which the server has no words, or makes the text of the failure. */
  failure: string | ((error: unknown) => string);
  saveLabel?: string;
  /** Keeps what was typed under this key until it is saved or given up; for texts that take a while to write. */
  draftKey?: string;
  footer?: ReactNode;
  dockSpace?: number;
  children?: ReactNode;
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
  children,
}: TextFormProps) {
  const draft = useFormDraft(draftKey ?? null);
  const form = useForm({
    from: { texts: fields.map(({ initial }) => initial) },
    restored: textsIn(draft.restored, fields.length),
    valid: ({ texts }) => fields.every(({ required }, index) => !required || texts[index]?.trim() !== ""),
    onSave: ({ texts }) => onSave(texts.map((text) => text.trim())).then(draft.drop),
    onDiscard: draft.drop,
    failed: failure,
    label: saveLabel,
  });
  const { changed, values } = form;
  const { keep } = draft;
  useEffect(() => keep(changed ? JSON.stringify(values) : ""), [changed, values, keep]);
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title }} />
      <Section footer={footer} error={form.error}>
        {fields.map(({ initial: _initial, required: _required, ...field }, index) => (
          <FieldRow
            key={field.label}
            {...field}
            value={form.values.texts[index] ?? ""}
            onChangeText={(text) =>
              form.change(({ texts }) => ({ texts: texts.map((old, at) => (at === index ? text : old)) }))
            }
            autoFocus={index === 0}
          />
        ))}
      </Section>
      {children}
    </ListScreen>
  );
}

function textsIn(draft: Record<string, unknown> | null, count: number): { texts: string[] } | null {
  const texts = Array.isArray(draft?.texts) ? draft.texts.filter((text) => typeof text === "string") : [];
  return texts.length === count ? { texts } : null;
}
