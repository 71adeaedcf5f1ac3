/*
 * Draws one person as a pressable row: picture, name and, for a recipient with shared groups, a
 * muted line that names them. Name and line are worked out once and used twice, as the visible
 * texts and joined as the label for screen readers, so a change to either reaches both.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import type { Person } from "@/session/records";
import { Avatar } from "@/ui/Avatar";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { fullName } from "../names";
import type { Recipient } from "../records";

interface PersonRowProps {
  user: Recipient | Person;
  onPress: () => void;
  selfId?: number | null;
}

/** Somebody to write to, with the groups in which the user knows them. */
export function PersonRow({ user, onPress, selfId }: PersonRowProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  const name = fullName(user, locale);
  const shown = user.id === selfId ? t.yourselfTitle(name) : name;
  // Only a Recipient has the property, and even there it may be null or undefined; then there is
  // no second line, and the label is the name alone.
  const shared = "sharedGroups" in user ? user.sharedGroups : null;
  // With a total of 5 and two groups named, 3 are left and the line ends in +3; with all of them
  // named nothing is added.
  const unlisted = shared ? shared.total - shared.groups.length : 0;
  const line =
    shared &&
    t.sharedGroupsLine(shared.groups.map((group) => group.name)) + (unlisted > 0 ? ` +${unlisted}` : "");
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={[shown, line].filter(Boolean).join(", ")}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: theme.surface }]}
    >
      <Avatar user={user} size={44} />
      <View style={styles.texts}>
        <Text style={[styles.name, { color: theme.text }]}>{shown}</Text>
        {!!line && (
          <Text numberOfLines={1} style={[styles.groups, { color: theme.muted }]}>
            {line}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 60,
    paddingHorizontal: EDGE + 4,
    paddingVertical: 8,
  },
  texts: { flex: 1 },
  name: { fontSize: 16, fontWeight: "500" },
  groups: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
