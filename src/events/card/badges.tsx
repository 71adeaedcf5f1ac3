/*
 * Draws the small labels that mark an event as public or by invitation only. Both share one pill
 * shape and one text component, and differ in colour, icon and how they are placed.
 */
import { StyleSheet, View, type ViewStyle } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { attendanceMessages } from "../attendanceMessages";
import { eventMessages } from "../eventMessages";

/** Without a placement, the public badge lies in the top right corner of what it stands in. */
export function PublicBadge({ placement = "corner" }: { placement?: "inline" | "stacked" | "corner" }) {
  // The darker green is for the high contrast theme, under the same white text.
  const { contrast } = useTheme();
  const t = useT(eventMessages);
  return (
    <View
      style={[styles.badge, PLACEMENTS[placement], { backgroundColor: contrast ? "#166534" : "#16a34a" }]}
    >
      <BadgeText text={t.publicBadge} colour="#ffffff" />
    </View>
  );
}

/**
 * Without `inline` the badge sets no alignment of its own and follows its parent's; with it, it
 * keeps to its content's width at the start of a column.
 */
export function InviteOnlyBadge({ inline = false }: { inline?: boolean }) {
  const theme = useTheme();
  const t = useT(attendanceMessages);
  return (
    <View style={[styles.badge, inline && styles.inline, { backgroundColor: theme.primary }]}>
      <Ionicons name="mail-outline" size={11} color={theme.primaryText} />
      <BadgeText text={t.inviteOnly} colour={theme.primaryText} />
    </View>
  );
}

/**
 * Growth with the system's text size stops at 1.3, so 10 point text reaches 13 at most.
 */
function BadgeText({ text, colour }: { text: string; colour: string }) {
  return (
    <Text maxFontSizeMultiplier={1.3} style={[styles.text, { color: colour }]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  badge: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 10,
  },
  inline: { alignSelf: "flex-start" },
  corner: { position: "absolute", top: 10, right: 10 },
  text: { fontSize: 10, fontWeight: "700", textTransform: "uppercase", flexShrink: 1 },
});

/**
 * Must come after `styles`, which it reads as the module loads. Stacked adds nothing, because the
 * parent column does the placing.
 */
const PLACEMENTS: Record<"inline" | "stacked" | "corner", ViewStyle | null> = {
  inline: styles.inline,
  stacked: null,
  corner: styles.corner,
};
