import { Stack } from "expo-router";
import type { ReactNode } from "react";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useForm } from "./useForm";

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
  footer,
  dockSpace,
  children,
}: TextFormProps) {
  const form = useForm({
    from: { texts: fields.map(({ initial }) => initial) },
    valid: ({ texts }) => fields.every(({ required }, index) => !required || texts[index]?.trim() !== ""),
    onSave: ({ texts }) => onSave(texts.map((text) => text.trim())),
    failed: failure,
    label: saveLabel,
  });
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
