import { FormScroll, type FormScrollProps } from "@/platform/fields/FormScroll";
import { useTheme } from "@/ui/theme";

interface Props extends FormScrollProps {
  /** The height that the shell's dock covers. */
  dockSpace?: number;
}

/** The scrolling screen of a page that is a list of settings, facts or actions. */
export function ListScreen({ dockSpace = 0, style, contentContainerStyle, ...props }: Props) {
  const theme = useTheme();
  return (
    <FormScroll
      keyboardShouldPersistTaps="handled"
      {...props}
      style={[{ flex: 1, backgroundColor: theme.ground }, style]}
      contentContainerStyle={[{ paddingTop: 12, paddingBottom: 24 + dockSpace }, contentContainerStyle]}
    />
  );
}
