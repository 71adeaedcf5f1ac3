import type { RefObject } from "react";
import {
  EnrichedTextInput,
  type EnrichedTextInputInstance,
  type EnrichedTextInputProps,
} from "react-native-enriched-html";

export type EditorViewProps = Omit<EnrichedTextInputProps, "ref" | "onChangeHtml"> & {
  ref: RefObject<EnrichedTextInputInstance | null>;
  onHtml: (html: string) => void;
};

/** The library's field, whose sides for phone and browser this evens out. */
export function EditorView({ onHtml, ...props }: EditorViewProps) {
  return <EnrichedTextInput {...props} onChangeHtml={({ nativeEvent }) => onHtml(nativeEvent.value)} />;
}
