/*
 * Draws a button in the shape of a text field, with the user's picture before it. Nothing can be
 * typed here: a press opens the composer in create mode with the group's slug. PostsTab shows it
 * only to those who may create posts.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { openComposer } from "@/posts/openComposer";
import { useMe } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupMessages } from "../groupMessages";

/** Looks like a field, and opens the composer for a new post in the group. */
export function WriteRow({ slug }: { slug: string }) {
  const theme = useTheme();
  const { newPostInGroup } = useT(groupMessages);
  // May be missing, in which case the row is drawn without a picture and can still be pressed.
  const me = useMe();
  // The pressed style comes last in the array, as it has to replace the card's background colour.
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={newPostInGroup}
      onPress={() => openComposer({ mode: "create", slug })}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: theme.card, borderColor: theme.cardBorder },
        pressed && { backgroundColor: theme.surface },
      ]}
    >
      {me && <Avatar user={{ ...me, isBot: false }} size={36} />}
      <View style={[styles.field, { backgroundColor: theme.fill }]}>
        <Ionicons name="create-outline" size={18} color={theme.muted} />
        <Text style={[styles.text, { color: theme.muted }]}>{newPostInGroup}</Text>
      </View>
      <Ionicons name="images-outline" size={22} color={theme.green} />
    </Pressable>
  );
}

/**
 * The field's radius of 18 is half its least height of 36, which gives round ends on a single
 * line. As the height is a minimum, larger text makes the field grow, and flexShrink lets a long
 * label wrap inside it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    marginHorizontal: CARD_INSET,
    marginTop: 12,
    paddingHorizontal: GUTTER + 2,
    paddingVertical: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
  },
  field: {
    flex: 1,
    minHeight: 36,
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 18,
  },
  text: { flexShrink: 1, fontSize: 15, fontWeight: "400" },
});
