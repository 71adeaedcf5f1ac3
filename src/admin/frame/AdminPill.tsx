/*
 * Draws a small pill that links to a group's administration, with a badge on its corner while
 * something waits there. `pendingTotal` makes one number of the group's counts, and that number
 * decides both the badge and what a screen reader says. Where the press leads is up to the caller.
 */
import { StyleSheet, View } from "react-native";
import { groupsMessages } from "@/groups/groupsMessages";
import type { Group } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { badgeCount } from "@/ui/text/counts";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { pendingTotal } from "./pendingTotal";

interface Props {
  group: Pick<Group, "name" | "pendingCounts">;
  onPress: () => void;
  arrow?: boolean;
}

/** Leads to a group's administration, and tells how much waits there. */
export function AdminPill({ group, onPress, arrow = false }: Props) {
  const theme = useTheme();
  const t = useT(groupsMessages);
  const waiting = pendingTotal(group);
  // The label is spoken in place of the texts inside, so it has to name the group and the number
  // itself. It gets the plain `waiting`, while the badge shows what `badgeCount` makes of it.
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={waiting > 0 ? t.manageGroupWaiting(group.name, waiting) : t.manageGroup(group.name)}
      hitSlop={TOUCH_MARGIN}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        { borderColor: pressed ? theme.text : theme.subtle },
        pressed && { backgroundColor: theme.text },
      ]}
    >
      {({ pressed }) => {
        // A pressed pill is filled with `theme.text`; a label left in that colour would vanish
        // into it.
        const colour = pressed ? theme.card : theme.text;
        return (
          <>
            <Text maxFontSizeMultiplier={1.4} style={[styles.label, { color: colour }]}>
              {t.admin}
            </Text>
            {arrow && <Ionicons name="chevron-forward" size={12} color={colour} />}
            {waiting > 0 && (
              <View style={[styles.badge, { backgroundColor: theme.primary, borderColor: theme.card }]}>
                <Text maxFontSizeMultiplier={1.2} style={[styles.count, { color: theme.primaryText }]}>
                  {badgeCount(waiting)}
                </Text>
              </View>
            )}
          </>
        );
      }}
    </Pressable>
  );
}

/**
 * Brings the height that can be touched to 9 + 26 + 9 = 44. To the right, 12 also covers the
 * badge, which sticks out by 9.
 */
const TOUCH_MARGIN = { top: 9, bottom: 9, right: 12 };

/**
 * Each radius is half the height, 13 of 26 and 10 of 20, which makes the ends round. As the
 * badge's least width equals its height, a single digit sits in a circle and a longer count widens
 * it.
 */
const styles = StyleSheet.create({
  pill: {
    minHeight: 26,
    flexDirection: "row",
    alignItems: "center",
    gap: 2,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 13,
  },
  label: { fontSize: 12, fontWeight: "600" },
  badge: {
    position: "absolute",
    top: -9,
    right: -9,
    minWidth: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 2,
    paddingHorizontal: 3,
    alignItems: "center",
    justifyContent: "center",
  },
  count: { fontSize: 11, fontWeight: "700" },
});
