/*
 * A heading line above a list of people, with an optional button at its end that chooses them all.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";

/**
 * Null switches a part off: without `onSelectAll` just the button is missing, without `title` the
 * whole line.
 */
interface PeopleHeaderProps {
  title: string | null;
  onSelectAll: (() => void) | null;
}

/** Says who is listed, and chooses them all. */
export function PeopleHeader({ title, onSelectAll }: PeopleHeaderProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  // Takes the button along even if `onSelectAll` is given. A new conversation gets here with no
  // search, no group and no recent people to list.
  if (title === null) return null;
  return (
    <View style={styles.line}>
      <Text accessibilityRole="header" style={[styles.title, { color: theme.muted }]}>
        {title}
      </Text>
      {onSelectAll && (
        <Pressable accessibilityRole="button" onPress={onSelectAll} style={styles.all}>
          <Text style={[styles.label, { color: theme.primary }]}>{t.selectAll}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 44, paddingHorizontal: EDGE + 4 },
  title: { flex: 1, fontSize: 13, fontWeight: "600" },
  all: { minHeight: 44, justifyContent: "center" },
  label: { fontSize: 14, fontWeight: "600" },
});
