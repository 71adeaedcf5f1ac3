/*
 * Shows who holds an event as a label and one or more pressable chips, each with a picture and a
 * name. A host group takes precedence and is then the only chip, leading to the group's page.
 * Otherwise the creator and the editors get a chip each, leading to their profiles. Without any of
 * these, nothing is drawn, not even the label.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import { GroupTile } from "@/groups/tile/GroupTile";
import { Pressable } from "@/platform/Pressable";
import { Avatar, AvatarImage } from "@/ui/Avatar";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../eventMessages";
import type { EventRecord } from "../records";

interface Props {
  /**
   * Asks for just the three fields it reads, so a caller needn't have a full event at hand.
   */
  event: Pick<EventRecord, "hostGroup" | "createdBy" | "editors">;
  onOpenPath: (path: string) => void;
}

/** The group that holds the event or, without one, the people who do. */
export function EventOrganizers({ event: { hostGroup, createdBy, editors }, onOpenPath }: Props) {
  const theme = useTheme();
  const t = useT(eventMessages);
  const { unknown } = useT(commonMessages);
  // The creator comes first, then the editors in their given order. Either may be missing: with no
  // creator and no editors the list is [null or undefined], which the filter empties.
  const people = [createdBy, ...(editors ?? [])].filter((person) => !!person);
  // Both must be missing: a group without people still has its chip.
  if (!hostGroup && people.length === 0) return null;
  return (
    <View style={styles.section}>
      <Text style={[styles.label, { color: theme.subtle }]}>{t.organizedBy}</Text>
      <View style={styles.chips}>
        {hostGroup ? (
          <Organizer name={hostGroup.name} onPress={() => onOpenPath(groupAddress(hostGroup.slug))}>
            {hostGroup.imageUrl ? (
              <AvatarImage url={hostGroup.imageUrl} size={PICTURE} />
            ) : (
              <GroupTile id={hostGroup.id} name={hostGroup.name} size={PICTURE} />
            )}
          </Organizer>
        ) : (
          people.map((person) => (
            <Organizer
              key={person.id}
              name={person.name || unknown}
              onPress={() => onOpenPath(`/profil/${person.id}`)}
            >
              <Avatar user={person} size={PICTURE} />
            </Organizer>
          ))
        )}
      </View>
    </View>
  );
}

/**
 * The picture comes in as children, because a group and a person are drawn by different components
 * while the frame, name and press stay the same.
 */
function Organizer({ name, onPress, children }: { name: string; onPress: () => void; children: ReactNode }) {
  const theme = useTheme();
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="link"
      aria-label={name}
      style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
    >
      {children}
      <Text style={[styles.name, { color: theme.text }]}>{name}</Text>
    </Pressable>
  );
}

/**
 * One size for group pictures, group tiles and avatars, so chips line up whichever they hold.
 */
const PICTURE = 36;

/**
 * A long name shrinks and wraps within the chip, which is never wider than its row.
 */
const styles = StyleSheet.create({
  section: { gap: 4 },
  label: { fontSize: 12, fontWeight: "500" },
  chips: { flexDirection: "row", flexWrap: "wrap", columnGap: 16 },
  chip: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 44, maxWidth: "100%" },
  pressed: { opacity: 0.7 },
  name: { fontSize: 15, fontWeight: "500", flexShrink: 1 },
});
