import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface Props {
  value: string;
  /** It says all there is to know, and can be copied: it takes as many lines as it needs. */
  fact?: boolean;
}

/** What stands at a row's end, on one line, and never takes more than half of the row. */
export function RowValue({ value, fact = false }: Props) {
  const theme = useTheme();
  return (
    <Text
      numberOfLines={fact ? undefined : 1}
      selectable={fact}
      style={{ maxWidth: "50%", color: theme.muted, fontSize: 16, fontWeight: "400", textAlign: "right" }}
    >
      {value}
    </Text>
  );
}
