/*
 * Lists the groups shared with a person in a card, with one pressable row for each, which opens
 * that group's address. The list may be shorter than `groupCount`, and the difference is told in a
 * line below the rows. `PersonProfile` mounts the card only where there is at least one group, so
 * there is no empty state here. The heading comes from the page's messages, the role names from
 * those of the profile card.
 */
import { StyleSheet, View } from "react-native";
import { Card } from "@/events/page/Block";
import { groupAddress } from "@/groups/groupAddress";
import { GroupTile } from "@/groups/tile/GroupTile";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { Ionicons } from "@/ui/icons/Ionicons";
import { GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { profileCardMessages } from "../profileCardMessages";
import type { Profile } from "../records";
import { profilePageMessages } from "./profilePageMessages";

/** The groups that the user has in common with somebody, and what that person is in them. */
export function SharedGroups({ groups, groupCount }: Pick<Profile, "groups" | "groupCount">) {
  const theme = useTheme();
  const t = useT(profilePageMessages);
  // With 12 groups in common and 5 in the list this is 7, shown as "+7 more" in English; at 0 the
  // line is left out.
  const more = groupCount - groups.length;
  return (
    <Card>
      <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
        {t.sharedGroups}
        <Text style={[styles.count, { color: theme.muted }]}>{` (${groupCount})`}</Text>
      </Text>
      {groups.map((group) => (
        <GroupRow key={group.id} group={group} />
      ))}
      {more > 0 && <Text style={[styles.more, { color: theme.muted }]}>{t.moreGroups(more)}</Text>}
      <View style={styles.end} />
    </Card>
  );
}

function GroupRow({ group: { id, slug, name, role, coverImageUrl } }: { group: Profile["groups"][number] }) {
  const theme = useTheme();
  const t = useT(profileCardMessages);
  const { openPath } = useShell();
  // A plain member gets null, which drops the role both from the row and from its spoken label. A
  // new role needs an entry here.
  const roles = { admin: t.roleAdmin, moderator: t.roleModerator, member: null };
  const roleName = roles[role];
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={roleName ? `${name}, ${roleName}` : name}
      onPress={() => openPath(groupAddress(slug))}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: theme.surface }]}
    >
      <GroupTile id={id} name={name} cover={coverImageUrl} size={40} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.name, { color: theme.text }]}>
          {name}
        </Text>
        {roleName && <Text style={[styles.role, { color: theme.muted }]}>{roleName}</Text>}
      </View>
      <Ionicons name="chevron-forward" size={18} color={theme.subtle} />
    </Pressable>
  );
}

const INSET = GUTTER + 6;

/**
 * The tile of 40 with a padding of 8 above and below makes just the 56 of `minHeight`; longer
 * texts can make a row taller.
 */
const styles = StyleSheet.create({
  title: { paddingHorizontal: INSET, paddingTop: 14, paddingBottom: 6, fontSize: 17, fontWeight: "600" },
  count: { fontSize: 17, fontWeight: "400" },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 56,
    paddingHorizontal: INSET,
    paddingVertical: 8,
  },
  texts: { flex: 1 },
  name: { fontSize: 15, fontWeight: "500" },
  role: { fontSize: 13, fontWeight: "400" },
  more: { paddingHorizontal: INSET, paddingTop: 6, fontSize: 14, fontWeight: "400" },
  end: { height: 10 },
});
