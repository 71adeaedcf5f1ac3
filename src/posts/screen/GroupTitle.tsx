/*
 * Draws a group's name as one pressable line for a screen header. The caller hands in both the
 * group and what a press does, so nothing here navigates by itself.
 */
import { StyleSheet } from "react-native";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";

/** Stands in the header of a post, and leads to its group. */
export function GroupTitle({ group, onPress }: { group: GroupReference; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="link"
      aria-label={t.openGroup(group.name)}
      style={({ pressed }) => [styles.title, pressed && styles.pressed]}
    >
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[styles.name, { color: theme.text }]}
      >
        {group.name}
      </Text>
    </Pressable>
  );
}

/**
 * The title grows to at most 240 points, where `numberOfLines={1}` cuts a longer name. The minimum
 * height of 44 keeps the area to press taller than the 17-point text.
 */
const styles = StyleSheet.create({
  title: { maxWidth: 240, minHeight: 44, justifyContent: "center" },
  pressed: { opacity: 0.6 },
  name: { fontSize: 17, fontWeight: "600" },
});
