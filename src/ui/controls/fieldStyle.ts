import type { ThemePalette } from "@/ui/theme";

/** The box of a text field, also for what isn't a `TextField` but must look like one. */
export function fieldStyle(theme: ThemePalette, invalid = false) {
  return {
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 12,
    paddingVertical: 10,
    backgroundColor: theme.field,
    borderColor: invalid ? theme.danger : theme.fieldBorder,
  };
}
