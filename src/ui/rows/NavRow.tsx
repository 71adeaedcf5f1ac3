import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { badgeCount } from "@/ui/text/counts";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useTheme } from "@/ui/theme";
import { Label, type LabelProps } from "./Label";
import { PressableRow } from "./Row";
import { RowValue } from "./RowValue";
import { spoken } from "./spoken";

interface Props extends LabelProps {
  onPress: () => void;
  value?: string;
  /** How much waits behind the row. */
  badge?: number;
  /** The row leads out of the app. */
  external?: boolean;
  leading?: ReactNode;
  disabled?: boolean;
  accessibilityHint?: string;
}

/** A row that opens something. */
export function NavRow({
  label,
  hint,
  icon,
  onPress,
  value,
  badge = 0,
  external = false,
  leading,
  disabled,
  accessibilityHint,
}: Props) {
  const theme = useTheme();
  const t = useT(settingsMessages);
  return (
    <PressableRow
      accessibilityRole="button"
      aria-label={spoken(label, value, badge > 0 && t.waiting(badge), hint)}
      accessibilityHint={accessibilityHint}
      disabled={disabled}
      onPress={onPress}
    >
      {leading}
      <Label label={label} hint={hint} icon={icon} />
      {!!value && <RowValue value={value} />}
      {badge > 0 && <Badge count={badge} />}
      {external ? (
        <Ionicons name="open-outline" size={16} color={theme.subtle} />
      ) : (
        <Ionicons name="chevron-forward" size={18} color={theme.subtle} />
      )}
    </PressableRow>
  );
}

function Badge({ count }: { count: number }) {
  const theme = useTheme();
  return (
    <View style={[styles.badge, { backgroundColor: theme.danger }]}>
      <Text style={styles.count}>{badgeCount(count)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    minWidth: 22,
    minHeight: 22,
    borderRadius: 11,
    paddingHorizontal: 6,
    alignItems: "center",
    justifyContent: "center",
  },
  count: { color: "#ffffff", fontSize: 13, fontWeight: "600" },
});
