/*
 * Links a group to its neighbours in the hierarchy: one row up to the nearest group above, and one
 * to its list of subgroups. Both rows open an address made by `groupAddress`, and the card appears
 * only if at least one of them has somewhere to lead.
 */
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import { groupPath, nearestAncestor, spokenPath } from "../hierarchy";
import type { Group } from "../records";
import { Card } from "./Card";

/** Leads to the group above and to those below. */
export function Relatives({ group }: { group: Group }) {
  const t = useT(groupMessages);
  const { openPath } = useShell();
  // The row's label shows the path from `groupPath`, but a press opens just this one group.
  const above = nearestAncestor(group);
  // Takes both a subgroup and a tab that isn't hidden: with 3 subgroups and "undergrupper" among
  // `hiddenTabs` there is no row. A missing `hiddenTabs` hides nothing. The same word is the tab's
  // part of the address below.
  const below = group.subGroupCount > 0 && !group.hiddenTabs?.includes("undergrupper");
  // Without this an empty card would be left with only its title.
  if (!above && !below) return null;
  return (
    <Card title={t.groups}>
      {above && (
        <LinkRow
          icon="arrow-up-outline"
          label={t.partOf(groupPath(group))}
          spoken={t.partOf(spokenPath(group))}
          onPress={() => openPath(groupAddress(above.slug))}
        />
      )}
      {below && (
        <LinkRow
          icon="git-branch-outline"
          label={t.subgroups(group.subGroupCount)}
          onPress={() => openPath(groupAddress(group.slug, "undergrupper"))}
        />
      )}
    </Card>
  );
}

interface LinkRowProps {
  icon: IoniconName;
  label: string;
  /**
   * For a label that reads badly aloud, such as a path; without it the visible label is spoken.
   */
  spoken?: string;
  onPress: () => void;
}

function LinkRow({ icon, label, spoken = label, onPress }: LinkRowProps) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={spoken}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Ionicons name={icon} size={18} color={theme.primary} />
      <Text style={[styles.label, { color: theme.primary }]}>{label}</Text>
      <Ionicons name="chevron-forward" size={16} color={theme.subtle} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: 10 },
  pressed: { opacity: 0.6 },
  label: { flex: 1, fontSize: 15, fontWeight: "500" },
});
