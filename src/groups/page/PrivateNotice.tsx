/*
 * Draws a card with a lock, a title and one of two texts, chosen by the viewer's membership;
 * whether the viewer may see the content isn't checked here, so that is up to whoever renders it.
 */
import { StyleSheet, View } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupMessages } from "../groupMessages";
import type { Group } from "../records";

/** Stands in place of a group's content for those who can't see it. */
export function PrivateNotice({ group: { viewerMembership } }: { group: Group }) {
  const theme = useTheme();
  const t = useT(groupMessages);
  // Anything but "pending" gets the request text, which includes a viewer with no membership at
  // all.
  const text = viewerMembership?.status === "pending" ? t.requestReceived : t.requestAccess;
  // `accessible` makes the box a single element for screen readers, so title and text are read
  // together.
  return (
    <View accessible style={[styles.box, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
      <Ionicons name="lock-closed-outline" size={28} color={theme.muted} />
      <Text style={[styles.title, { color: theme.text }]}>{t.privateNoticeTitle}</Text>
      <Text style={[styles.text, { color: theme.muted }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: "center",
    gap: 6,
    marginHorizontal: CARD_INSET,
    marginTop: 12,
    padding: 20,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
  },
  title: { fontSize: 16, fontWeight: "600", textAlign: "center" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400", textAlign: "center" },
});
