/*
 * Draws one line of text under a post that waits for its video or whose video failed. The caller
 * decides which of the two it is through `failed`; this component only picks the wording and the
 * colour.
 */
import { StyleSheet, View } from "react-native";
import { postMessages } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import { GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { postText } from "./postFacts";

/** Says why a post isn't published yet, in place of everything that others could do with it. */
export function PendingNote({ post, failed }: { post: Post; failed: boolean }) {
  const theme = useTheme();
  const t = useT(postMessages);
  // True when something would remain without the failed video: text that isn't blank, or an
  // attachment that is anything but a failed video. A blank post with one failed video gives
  // false, and with a picture beside it true.
  const hasMore =
    postText(post).trim() !== "" ||
    post.attachments.some(({ kind, status }) => kind !== "video" || status !== "failed");
  const reason = hasMore ? t.videoFailedRemove : t.videoFailedOnly;
  return (
    <View style={[styles.note, { borderColor: theme.border }]}>
      <Text style={[styles.text, { color: failed ? theme.danger : theme.subtle }]}>
        {failed ? reason : t.publishedWhenVideoReady}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { marginHorizontal: GUTTER, paddingVertical: 12, borderTopWidth: StyleSheet.hairlineWidth },
  text: { fontSize: 14, fontWeight: "400" },
});
