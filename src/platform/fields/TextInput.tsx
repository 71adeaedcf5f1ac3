import { useCallback, type Ref } from "react";
import {
  Keyboard,
  TextInput as PhoneTextInput,
  type TextInputProps as PlatformTextInputProps,
} from "react-native";
import { handOver } from "../handOver";
import { forgetTouch } from "../presses/underFinger";

export type TextInputProps = PlatformTextInputProps & { ref?: Ref<PhoneTextInput> };

/** A text field whose `focus` always brings the keyboard. */
export function TextInput({ ref, onChangeText, ...props }: TextInputProps) {
  const come = useCallback(
    (field: PhoneTextInput | null) => {
      if (field) bringKeyboard(field);
      return handOver(ref, field);
    },
    [ref],
  );
  const change = (text: string) => {
    forgetTouch();
    onChangeText?.(text);
  };
  return <PhoneTextInput {...props} onChangeText={change} ref={come} />;
}

/** The back key puts the keyboard away and leaves the field focused, and the toolkit focuses no such field again. */
function bringKeyboard(field: PhoneTextInput): void {
  field.focus = () => {
    if (field.isFocused() && !Keyboard.isVisible()) field.blur();
    PhoneTextInput.State.focusTextInput(field);
  };
}
