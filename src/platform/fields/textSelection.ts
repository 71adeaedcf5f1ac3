import type { TextInput } from "react-native";

/** Puts the caret of a text field, or selects what lies between two places in it. */
export function selectText(field: TextInput, start: number, end: number): void {
  field.setSelection(start, end);
}
