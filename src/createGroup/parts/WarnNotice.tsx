/*
 * Shows a warning box with an icon and title in the warning colour, the explanation below in the
 * ordinary text colour, and last whatever the caller passes in, such as a button. It keeps no
 * state and can't be dismissed by itself, so it stands for as long as the caller renders it.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface Props {
  title: string;
  text: string;
  /** What the user can do about it. */
  children?: ReactNode;
}

/** Says what stands in the way. */
export function WarnNotice({ title, text, children }: Props) {
  const theme = useTheme();
  return (
    <View style={[styles.notice, { backgroundColor: theme.warnBg, borderColor: theme.warnBorder }]}>
      <View style={styles.head}>
        <Ionicons name="warning-outline" size={20} color={theme.warn} />
        <Text style={[styles.title, { color: theme.warn }]}>{title}</Text>
      </View>
      <Text style={[styles.text, { color: theme.text }]}>{text}</Text>
      {children}
    </View>
  );
}

/**
 * The title takes the width beside the icon, so a long one wraps there instead of running out of
 * the box.
 */
const styles = StyleSheet.create({
  notice: { gap: 4, padding: 12, borderWidth: 1, borderRadius: 12 },
  head: { flexDirection: "row", alignItems: "center", gap: 8 },
  title: { flex: 1, fontSize: 15, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
