/*
 * Draws a group's tile, with a badge over its corner when there are unread posts. All of it is
 * hidden from screen readers, as `GroupButton` already puts the name and the count in its label.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "@/ui/Text";
import { badgeCount } from "@/ui/text/counts";
import { useTheme } from "@/ui/theme";
import type { GroupSummary } from "../records";
import { GroupTile } from "../tile/GroupTile";
import { ROW_TILE_SIZE } from "../tile/tileRules";

/** A group's tile with the number of posts that the user hasn't read. */
export function Picture({ group: { id, name, coverImageUrl, unreadCount } }: { group: GroupSummary }) {
  const theme = useTheme();
  return (
    <View aria-hidden>
      <GroupTile id={id} name={name} cover={coverImageUrl} size={ROW_TILE_SIZE} fade />
      {unreadCount > 0 && (
        <View style={[styles.badge, { backgroundColor: theme.primary, borderColor: theme.card }]}>
          <Text maxFontSizeMultiplier={1.2} style={[styles.count, { color: theme.primaryText }]}>
            {badgeCount(unreadCount)}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * The least width equals the height and the radius is half of it, so a short count gives a circle
 * and a longer one a pill. The border has the card's colour, which sets the badge off from the
 * tile.
 */
const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    top: -7,
    right: -9,
    minWidth: 20,
    height: 20,
    paddingHorizontal: 4,
    borderRadius: 10,
    borderWidth: 2,
    alignItems: "center",
    justifyContent: "center",
  },
  count: { fontSize: 11, fontWeight: "700", includeFontPadding: false },
});
