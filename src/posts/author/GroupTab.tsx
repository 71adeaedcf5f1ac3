/*
 * Draws a strip that can be pressed, with the group's tile, its name and an arrow. The cover comes
 * from a query by the group's id, and until it is known a blank of the same size and rounding
 * holds its place, so the name doesn't move when the tile arrives. The caller's style comes last
 * and wins over the strip's own, its opacity included.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { useMyGroupCover } from "@/groups/queries";
import type { GroupReference } from "@/groups/records";
import { GroupTile } from "@/groups/tile/GroupTile";
import { ROW_TILE_SIZE, tileRadius } from "@/groups/tile/tileRules";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE, DISPLAY } from "@/ui/typography";

interface GroupTabProps {
  group: GroupReference;
  onPress: () => void;
  dimmed?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The strip above a card that names its group. */
export function GroupTab({ group, onPress, dimmed = false, style }: GroupTabProps) {
  const theme = useTheme();
  // Undefined and null differ here: only undefined leaves the blank, and null goes on to the tile
  // as a cover.
  const cover = useMyGroupCover(group.id);
  // Pressing multiplies this value, so a dimmed strip still answers to a finger: it goes from 0.6
  // to 0.42, an ordinary one from 1 to 0.7.
  const opacity = dimmed ? DIMMED : 1;
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="link"
      aria-label={group.name}
      style={({ pressed }) => [
        styles.strip,
        { backgroundColor: theme.cardStrip, borderColor: theme.feedEdge },
        { opacity: pressed ? opacity * PRESSED : opacity },
        style,
      ]}
    >
      {cover === undefined ? (
        <View style={[styles.blank, { backgroundColor: theme.cardBorder }]} />
      ) : (
        <GroupTile id={group.id} name={group.name} cover={cover} size={ROW_TILE_SIZE} fade />
      )}
      <Text
        android_hyphenationFrequency="normal"
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[styles.name, { color: theme.text }]}
      >
        {softHyphens(group.name)}
      </Text>
      <Ionicons name="chevron-forward" size={18} color={theme.muted} />
    </Pressable>
  );
}

const DIMMED = 0.6;
const PRESSED = 0.7;

const styles = StyleSheet.create({
  strip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 44,
    paddingHorizontal: GUTTER,
    paddingVertical: 5,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  blank: { width: ROW_TILE_SIZE, height: ROW_TILE_SIZE, borderRadius: tileRadius(ROW_TILE_SIZE) },
  name: { ...DISPLAY, fontSize: 15, lineHeight: 19, flex: 1 },
});
