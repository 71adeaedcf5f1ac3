/*
 * Shows a summary line that folds a list of addresses in and out. The rows aren't rendered until
 * it is opened, and closing it unmounts them, so AddressRows starts from its first rows again.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { AddressRows } from "./AddressRows";

/** A line that tells of some addresses, and opens to show them. */
export function EmailDisclosure({ summary, emails }: { summary: string; emails: readonly string[] }) {
  const theme = useTheme();
  const [open, setOpen] = useState(false);
  // Stands after the hooks, which must run in the same order at each render. While the component
  // stays mounted, a list that empties and fills again is still open if it was open before.
  if (emails.length === 0) return null;
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        style={styles.line}
      >
        <Ionicons name={open ? "chevron-down" : "chevron-forward"} size={16} color={theme.muted} />
        <Text style={[styles.summary, { color: theme.text }]}>{summary}</Text>
      </Pressable>
      {open && <AddressRows rows={emails.map((email) => ({ email }))} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 44, paddingHorizontal: 16 },
  summary: { flex: 1, fontSize: 14, fontWeight: "400" },
});
