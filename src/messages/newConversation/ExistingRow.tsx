/*
 * One pressable row that tells the user that the chosen people already share a conversation, and
 * leads there by its id.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "expo-router";
import { Pressable } from "@/platform/Pressable";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";

/** These people have a conversation already: it takes the message, and can be opened. */
export function ExistingRow({ conversation }: { conversation: number }) {
  const theme = useTheme();
  const t = useT(dmMessages);
  // Used with `replace` rather than `push`: the conversation takes the place of the current
  // screen, so going back from it doesn't return to the choice of recipients.
  const router = useRouter();
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => router.replace(`/beskeder/${conversation}`)}
      style={({ pressed }) => [styles.row, { backgroundColor: pressed ? theme.surface : theme.primaryMuted }]}
    >
      <MessagesIcon size={20} color={theme.primary} />
      <Text style={[styles.text, { color: theme.text }]}>{t.existingConversation}</Text>
      <Text style={[styles.open, { color: theme.primary }]}>{t.open}</Text>
    </Pressable>
  );
}

/**
 * The automatic start margin of `open` keeps that label at the end of its line, also where
 * wrapping has put it on a line of its own.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    // A long word leaves no room for the end of the row.
    flexWrap: "wrap",
    alignItems: "center",
    gap: 10,
    minHeight: 52,
    paddingHorizontal: EDGE + 4,
    paddingVertical: 8,
  },
  text: { flex: 1, fontSize: 14, lineHeight: 20, fontWeight: "400" },
  open: { marginStart: "auto", fontSize: 14, fontWeight: "600" },
});
