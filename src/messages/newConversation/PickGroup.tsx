/*
 * Offers a chip that picks a group's members in one press. It loads the members itself, takes away
 * those who can't be added, and hands the rest to its host, which owns the selection.
 */
import { StyleSheet } from "react-native";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import type { Person } from "@/session/records";
import { selectionAsync } from "@/ui/haptics";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { useGroupRecipients } from "../recipients/queries";

interface PickGroupProps {
  group: GroupReference;
  /** The ids of those who are in the conversation or chosen already. */
  excluded: ReadonlySet<number>;
  /** How many more people fit into the conversation. */
  room: number;
  /**
   * Gets just the newcomers, so the host can append them without making duplicates.
   */
  onPick: (people: Person[]) => void;
}

/** Chooses all members of a group at once; nothing where that can't be done. */
export function PickGroup({ group, excluded, room, onPick }: PickGroupProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const members = useGroupRecipients(group.slug);
  // Bots aren't picked along with a group. Until the members have loaded the list is empty, and
  // the chip stays hidden.
  const candidates = members?.items.filter(({ id, isBot }) => !isBot && !excluded.has(id)) ?? [];
  // All or nothing: the chip promises everybody, so it is hidden if the list has further pages or
  // doesn't fit. With room for 3, a group with 4 candidates shows no chip, one with 3 does.
  if (members?.hasMore || candidates.length === 0 || candidates.length > room) return null;
  return (
    <Pressable
      onPress={() => {
        selectionAsync().catch(() => {});
        onPick(candidates);
      }}
      accessibilityRole="button"
      style={({ pressed }) => [
        styles.chip,
        { backgroundColor: theme.primaryMuted },
        pressed && styles.pressed,
      ]}
    >
      <Text style={[styles.label, { color: theme.primary }]}>{t.selectAllFrom(group.name)}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    maxWidth: "100%",
    minHeight: 40,
    justifyContent: "center",
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 20,
  },
  pressed: { opacity: 0.7 },
  label: { fontSize: 14, fontWeight: "500" },
});
