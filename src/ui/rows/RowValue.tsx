import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** What stands at a row's end: one line, and never more than half of the row. */
export function RowValue({ value, selectable }: { value: string; selectable?: boolean }) {
  const theme = useTheme();
  return (
    <Text
      numberOfLines={1}
      selectable={selectable}
      style={{ maxWidth: "50%", color: theme.muted, fontSize: 16, fontWeight: "400" }}
    >
      {value}
    </Text>
  );
}
