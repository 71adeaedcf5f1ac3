/*
 * Shows a group as a link to its page, with `JoinAction` beside it. The name and the tile come
 * from the reference at hand, so they stand there at once; the cover, the privacy and the member
 * count follow when `useGroup` has read the whole group. `JoinAction` reads the same group by its
 * slug, and passes on through `onJoined` that the viewer has become a member.
 */
import { StyleSheet, View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import { groupMessages } from "@/groups/groupMessages";
import { useGroup } from "@/groups/queries";
import type { GroupReference } from "@/groups/records";
import { GroupTile } from "@/groups/tile/GroupTile";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { JoinAction } from "./JoinAction";

interface Props {
  group: GroupReference;
  onOpenPath: (path: string) => void;
  onJoined: () => void;
}

/** A group behind an event, with what it takes to join it. */
export function GroupRow({ group: { id, slug, name }, onOpenPath, onJoined }: Props) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(groupMessages);
  const { data: group } = useGroup(slug);
  // Undefined until the group is there, in which case the line below shows a blank instead.
  const facts = group && `${t.privacy(group.privacyLevel)} · ${memberCountLabel(group.memberCount, locale)}`;
  // A long name gets the full width as its basis. As the row wraps, that pushes the action onto
  // the next line instead of squeezing the name.
  return (
    <View style={styles.row}>
      <Pressable
        onPress={() => onOpenPath(groupAddress(slug))}
        accessibilityRole="link"
        style={({ pressed }) => [styles.group, isLong(name) && styles.wholeRow, pressed && styles.pressed]}
      >
        <GroupTile id={id} name={name} cover={group?.coverImageUrl} size={36} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={[styles.name, { color: theme.text }]}>
            {name}
          </Text>
          {/* Its place is kept, so that the row doesn't jump when the group has loaded. */}
          <Text style={[styles.facts, { color: theme.muted }]}>{facts ?? " "}</Text>
        </View>
      </Pressable>
      <JoinAction slug={slug} onOpenPath={onOpenPath} onJoined={onJoined} />
    </View>
  );
}

/** Whether a name needs the whole width, with the button below it. */
function isLong(name: string): boolean {
  // Up to 18 characters stay beside the button if no word has more than 12. "Havkajakklubben" has
  // only 15, but as a single word it still takes the whole row.
  return name.length > 18 || name.split(/\s+/).some((word) => word.length > 12);
}

/**
 * The link starts from 140 points and grows into what the action leaves free. If the two and the
 * gap don't fit side by side, the action wraps even under a short name.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8, paddingVertical: 4 },
  group: { flexDirection: "row", alignItems: "center", gap: 10, flexGrow: 1, flexBasis: 140, minHeight: 44 },
  wholeRow: { flexBasis: "100%" },
  pressed: { opacity: 0.7 },
  texts: { flex: 1 },
  name: { fontSize: 15, fontWeight: "600" },
  facts: { fontSize: 12, lineHeight: 17, fontWeight: "400" },
});
