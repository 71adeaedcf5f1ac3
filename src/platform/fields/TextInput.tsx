import type { Ref } from "react";
import type { TextInput, TextInputProps as PlatformTextInputProps } from "react-native";

export { TextInput } from "react-native";

export type TextInputProps = PlatformTextInputProps & { ref?: Ref<TextInput> };
