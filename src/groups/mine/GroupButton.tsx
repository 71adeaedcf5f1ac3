import { StyleSheet } from "react-native";
import { Pressable, type PressableProps } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import type { GroupSummary } from "../records";
import { Picture } from "./Picture";

/** The part of a row that shows which group it is. */
export function GroupButton({ group, ...props }: PressableProps & { group: GroupSummary }) {
  const theme = useTheme();
  return (
    <Pressable
      {...props}
      style={({ pressed }) => [styles.button, pressed && { backgroundColor: theme.surface }]}
    >
      <Picture group={group} />
      <Text numberOfLines={1} maxFontSizeMultiplier={2} style={[styles.name, { color: theme.text }]}>
        {group.name}
      </Text>
    </Pressable>
  );
}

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
