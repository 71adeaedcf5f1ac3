import { StyleSheet } from "react-native";
import { TextInput, type TextInputProps } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";
import { fieldStyle } from "./fieldStyle";

/** The text field of forms. */
export function TextField({ invalid = false, style, ...props }: TextInputProps & { invalid?: boolean }) {
  const theme = useTheme();
  return (
    <TextInput
      {...props}
      aria-invalid={invalid}
      style={[
        fieldStyle(theme, invalid),
        styles.text,
        { color: theme.text },
        props.multiline && styles.lines,
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 16 },
  lines: { minHeight: 80, paddingTop: 10, textAlignVertical: "top" },
});
