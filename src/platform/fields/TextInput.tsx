import { useCallback, type Ref } from "react";
import {
  Keyboard,
  TextInput as PhoneTextInput,
  type TextInputProps as PlatformTextInputProps,
} from "react-native";
import { handOver } from "../handOver";

export type TextInputProps = PlatformTextInputProps & { ref?: Ref<PhoneTextInput> };

/** A text field whose `focus` always brings the keyboard. */
export function TextInput({ ref, ...props }: TextInputProps) {
  const come = useCallback(
    (field: PhoneTextInput | null) => {
      if (field) bringKeyboard(field);
      return handOver(ref, field);
    },
    [ref],
  );
  return <PhoneTextInput {...props} ref={come} />;
}

/** The back key puts the keyboard away and leaves the field focused, and the toolkit focuses no such field again. */
function bringKeyboard(field: PhoneTextInput): void {
  field.focus = () => {
    if (field.isFocused() && !Keyboard.isVisible()) field.blur();
    PhoneTextInput.State.focusTextInput(field);
  };
}
