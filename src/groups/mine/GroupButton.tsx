/*
 * Draws the pressable part of a group's row: its picture and its name. The role and label stand
 * before the spread of `props`, so a caller such as `ReorderRow` can turn the link into a button
 * with another label. The style stands after it, so a style passed in has no effect.
 */
import { StyleSheet } from "react-native";
import { Pressable, type PressableProps } from "@/platform/Pressable";
import { spoken } from "@/ui/rows/spoken";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupsMessages } from "../groupsMessages";
import type { GroupSummary } from "../records";
import { Picture } from "./Picture";

/** The part of a row that shows which group it is. It leads there, unless `props` make it something else. */
export function GroupButton({ group, ...props }: PressableProps & { group: GroupSummary }) {
  const theme = useTheme();
  const t = useT(groupsMessages);
  // With nothing unread, `spoken` gets false instead of a text.
  const { name, unreadCount } = group;
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={spoken(name, unreadCount > 0 && t.unread(unreadCount))}
      {...props}
      style={({ pressed }) => [styles.button, pressed && { backgroundColor: theme.surface }]}
    >
      <Picture group={group} />
      <Text numberOfLines={1} maxFontSizeMultiplier={2} style={[styles.name, { color: theme.text }]}>
        {name}
      </Text>
    </Pressable>
  );
}

/**
 * The button takes the width that the row's other parts leave, and the name takes what the picture
 * leaves, so a long name is cut to one line.
 */
const styles = StyleSheet.create({
  button: {
    flex: 1,
    alignSelf: "stretch",
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    paddingHorizontal: 10,
    borderRadius: 12,
  },
  name: { flex: 1, fontSize: 16, fontWeight: "500" },
});
