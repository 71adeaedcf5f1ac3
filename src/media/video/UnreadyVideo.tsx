import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Feather } from "@/ui/icons/Feather";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import type { Attachment } from "../records";

/** How a video is spoken of that can't be played: the server is still converting it, or has failed to. */
export function useUnreadyLabel(status: Attachment["status"]): string {
  const t = useT(commonMessages);
  return status === "failed" ? t.videoFailed : t.processingVideo;
}

/** What stands in the place of such a video. */
export function UnreadyVideo({ status, hint }: { status: Attachment["status"]; hint?: string | false }) {
  const t = useT(commonMessages);
  const failed = status === "failed";
  return (
    <View style={styles.content}>
      {failed ? (
        <Feather name="alert-circle" size={28} color="#ffffff" />
      ) : (
        <ActivityIndicator color="#ffffff" aria-hidden />
      )}
      <Text style={styles.text}>{failed ? t.videoFailed : t.processingVideoDots}</Text>
      {!failed && !!hint && <Text style={[styles.text, styles.hint]}>{hint}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: "center", justifyContent: "center", gap: 8, padding: 12 },
  text: { color: "#ffffff", fontSize: 14, fontWeight: "500", textAlign: "center" },
  hint: { fontSize: 12, fontWeight: "400", opacity: 0.85 },
});
