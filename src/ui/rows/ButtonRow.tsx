import { ActivityIndicator } from "react-native";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { PressableRow } from "./Row";

interface Props {
  label: string;
  onPress: () => void;
  destructive?: boolean;
  disabled?: boolean;
  busy?: boolean;
  icon?: IoniconName;
  accessibilityHint?: string;
  /** For a row that opens and closes a part of the screen. */
  expanded?: boolean;
}

/** A row that does something. */
export function ButtonRow({
  label,
  onPress,
  destructive = false,
  disabled,
  busy = false,
  icon,
  accessibilityHint,
  expanded,
}: Props) {
  const theme = useTheme();
  const colour = destructive ? theme.danger : theme.primary;
  return (
    <PressableRow
      accessibilityRole="button"
      aria-label={label}
      aria-expanded={expanded}
      accessibilityHint={accessibilityHint}
      disabled={disabled}
      busy={busy}
      onPress={onPress}
    >
      {icon && <Ionicons name={icon} size={20} color={colour} />}
      {/* Without `minWidth`, a browser doesn't break a long word, such as an e-mail address. */}
      <Text style={{ flex: 1, minWidth: 0, color: colour, fontSize: 16, fontWeight: "500" }}>{label}</Text>
      {busy && <ActivityIndicator color={colour} aria-hidden />}
    </PressableRow>
  );
}
