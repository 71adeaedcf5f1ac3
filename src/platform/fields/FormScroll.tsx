import type { Ref } from "react";
import type { ScrollView, ScrollViewProps } from "react-native";
import { KeyboardAwareScrollView } from "react-native-keyboard-controller";
import { handOver } from "../handOver";

export type FormScrollProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** The room that stays between the field in use and the keyboard; more where something stands on the keyboard. */
  aboveKeyboard?: number;
};

/** A scroll view that keeps the field in use above the keyboard, which lies over the app and doesn't shrink it. */
export function FormScroll({ ref, aboveKeyboard = 24, ...props }: FormScrollProps) {
  return (
    <KeyboardAwareScrollView
      bottomOffset={aboveKeyboard}
      // Android has no keyboard that follows the finger down.
      keyboardDismissMode="on-drag"
      {...props}
      ref={(view) => handOver(ref, view)}
    />
  );
}
