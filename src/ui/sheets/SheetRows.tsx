import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** An icon's name, or "messages" for the client's own messages icon. */
export type SheetIcon = IoniconName | "messages";

/** Holds the rows of a menu in a sheet; they scroll when the sheet is too low for them. */
export function SheetRows({ children }: { children: ReactNode }) {
  return (
    <ScrollView style={styles.scroll} contentContainerStyle={styles.rows} alwaysBounceVertical={false}>
      {children}
    </ScrollView>
  );
}

export function SheetTitle({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return (
    <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
      {children}
    </Text>
  );
}

interface SheetRowProps {
  icon: SheetIcon;
  label: string;
  onPress: () => void;
  destructive?: boolean;
  selected?: boolean;
  disabled?: boolean;
  /** A second line under the label, spoken as the row's hint. */
  hint?: string;
}

export function SheetRow({
  icon,
  label,
  onPress,
  destructive = false,
  selected,
  disabled = false,
  hint,
}: SheetRowProps) {
  const theme = useTheme();
  const enabledColor = destructive ? theme.danger : selected ? theme.primary : theme.text;
  // What the hint says, such as why the row is disabled, is to be read all the same.
  const color = disabled ? theme.subtle : enabledColor;
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      accessibilityRole="button"
      aria-label={label}
      accessibilityHint={hint}
      aria-selected={selected}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: theme.surface }]}
    >
      {icon === "messages" ? (
        <MessagesIcon size={22} color={color} />
      ) : (
        <Ionicons name={icon} size={22} color={color} />
      )}
      <View style={styles.texts}>
        <Text style={[selected ? styles.selectedLabel : styles.label, { color }]}>{label}</Text>
        {hint !== undefined && <Text style={[styles.hint, { color: theme.muted }]}>{hint}</Text>}
      </View>
      {selected && <Ionicons name="checkmark" size={20} color={theme.primary} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  rows: { paddingHorizontal: 8, paddingBottom: 8 },
  title: { fontSize: 17, fontWeight: "600", marginHorizontal: 32, marginVertical: 12 },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    minHeight: 52,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 12,
  },
  texts: { flex: 1 },
  label: { fontSize: 16, fontWeight: "400" },
  selectedLabel: { fontSize: 16, fontWeight: "600" },
  hint: { fontSize: 13, fontWeight: "400" },
});
