/*
 * Shows an attached file as a row with an icon and one line for its name, and hands its address to
 * the browser when pressed.
 */
import { StyleSheet } from "react-native";
import type { Attachment } from "@/media/records";
import { openInBrowser } from "@/platform/pages/browser";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { Ionicons } from "@/ui/icons/Ionicons";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { insetGround } from "./insetGround";

/** A file in a bubble, by its name. It opens once the server has it ready. */
export function FileRow({ file, mine }: { file: Attachment; mine: boolean }) {
  const theme = useTheme();
  const t = useT(postMessages);
  // Null for as long as the status is anything but "ready". The row is then still drawn with its
  // name, but it is disabled.
  const url = file.status === "ready" ? mediaUrl(file.url) : null;
  const color = mine ? theme.mineText : theme.theirText;
  return (
    <Pressable
      onPress={() => {
        // The row is disabled at null already; the test also tells the type checker that there is
        // an address. When the browser can't be opened, the error is swallowed and the row stays
        // as it was.
        if (url !== null) openInBrowser(url).catch(() => {});
      }}
      disabled={url === null}
      accessibilityRole="button"
      aria-label={t.openFile(file.filename)}
      style={[styles.row, { backgroundColor: insetGround(mine) }]}
    >
      <Ionicons name="document-outline" size={18} color={color} />
      <Text numberOfLines={1} style={[styles.name, { color }]}>
        {file.filename}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    minHeight: 40,
    marginBottom: 4,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 8,
  },
  name: { flexShrink: 1, fontSize: 14, fontWeight: "500" },
});
