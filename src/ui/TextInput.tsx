import { StyleSheet, type StyleProp, type TextStyle } from "react-native";
import { TextInput as PlatformTextInput, type TextInputProps } from "@/platform/fields/TextInput";
import { useLook } from "./look";
import { useTheme } from "./theme";
import { typeset } from "./typography";

export type { TextInputProps } from "@/platform/fields/TextInput";

/** All text fields: drawn in the client's face, at the user's text size and weight. */
export function TextInput({ style, placeholderTextColor, ...props }: TextInputProps) {
  const look = useLook();
  const theme = useTheme();
  const base = props.multiline ? MULTILINE : singleLineBase(style);
  const drawn = typeset([base, style], look, {
    allowFontScaling: props.allowFontScaling,
    maxFontSizeMultiplier: props.maxFontSizeMultiplier,
  });
  return (
    <PlatformTextInput
      {...props}
      {...drawn}
      placeholderTextColor={placeholderTextColor ?? theme.placeholder}
    />
  );
}

const MULTILINE: TextStyle = { includeFontPadding: false, textAlignVertical: "top" };
const SINGLE_LINE: TextStyle = { includeFontPadding: false, textAlignVertical: "center" };
const SINGLE_LINE_OF_SET_HEIGHT: TextStyle = { ...SINGLE_LINE, paddingVertical: 0 };

/** Android pads fields of its own accord, which cuts the text off in a field whose height is set. */
function singleLineBase(style: StyleProp<TextStyle>): TextStyle {
  const { height, padding, paddingVertical, paddingTop, paddingBottom } = StyleSheet.flatten(style) ?? {};
  const padded = [padding, paddingVertical, paddingTop, paddingBottom].some((side) => side !== undefined);
  return height !== undefined && !padded ? SINGLE_LINE_OF_SET_HEIGHT : SINGLE_LINE;
}
