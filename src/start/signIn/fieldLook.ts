/*
 * Joins the fixed measures of a text field with the colours of the current scheme, and gives the
 * placeholder's colour separately because it is a prop of the field, not a style.
 */
import { StyleSheet } from "react-native";
import { useSignInColours } from "./colours";

/** How the text fields before sign-in look. */
export function useFieldLook() {
  const { surface2, border, text, placeholder, link } = useSignInColours();
  return {
    style: [
      styles.field,
      { backgroundColor: surface2, borderColor: border, color: text, outlineColor: link },
    ],
    placeholderTextColor: placeholder,
  };
}

/**
 * Lies below every field with this look, the last one included.
 */
export const FIELD_GAP = 16;

const styles = StyleSheet.create({
  field: {
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: 14,
    marginBottom: FIELD_GAP,
  },
});
