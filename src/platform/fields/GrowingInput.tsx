import type { StyleProp, TextStyle } from "react-native";
import { FieldRun } from "./FieldRun";
import { TextInput, type TextInputProps } from "./TextInput";

/** A stretch of a field's text; one without a style looks like the field. */
export interface TextRun {
  text: string;
  style?: StyleProp<TextStyle>;
}

export type GrowingInputProps = Omit<TextInputProps, "multiline" | "children"> & {
  value: string;
  /** The same text in parts, some of which have a look of their own. */
  runs?: readonly TextRun[];
};

/** A text field as high as its text, up to the `maxHeight` of its style. */
export function GrowingInput({ value, runs, ...props }: GrowingInputProps) {
  return (
    <TextInput {...props} multiline value={runs ? undefined : value}>
      {runs?.map((run, place) => (
        <FieldRun key={place} {...run} />
      ))}
    </TextInput>
  );
}
