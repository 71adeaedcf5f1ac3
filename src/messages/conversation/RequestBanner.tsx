/*
 * Asks the user to accept or decline a conversation, and shows what is known about the sender to
 * help them choose. The banner takes the title and the sender's context from the conversation, and
 * leaves the facts out when there is no context. It keeps no state and sends nothing itself: both
 * answers, and the path of an event the user wants to see, go to its host through the callbacks.
 */
import { StyleSheet, View } from "react-native";
import { profileCardMessages } from "@/profile/profileCardMessages";
import { whoCanMessageMessages } from "@/account/whoCanMessageMessages";
import { Pressable } from "@/platform/Pressable";
import { Button } from "@/ui/controls/Button";
import { Text } from "@/ui/Text";
import { formatMonthYear } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { conversationTitle } from "../names";
import type { Conversation, SenderContext } from "../records";

interface RequestBannerProps {
  conversation: Conversation;
  /**
   * Added to the banner's own 10 points of padding, so an inset of 34 gives 44 and the buttons
   * stay above the bottom edge of the screen.
   */
  bottomInset: number;
  onAccept: () => void;
  onDecline: () => void;
  /**
   * Called with a path inside the app when the user presses the event among the facts.
   */
  onOpenPath: (path: string) => void;
}

/** Stands in place of the composer until the user has said whether they want to hear from somebody. */
export function RequestBanner(props: RequestBannerProps) {
  const { conversation, bottomInset, onAccept, onDecline, onOpenPath } = props;
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  // May be absent; the question, the note on privacy and the buttons are shown all the same.
  const { senderContext } = conversation;
  return (
    <View style={[styles.banner, { borderTopColor: theme.border, paddingBottom: bottomInset + 10 }]}>
      <Text style={[styles.title, { color: theme.text }]}>
        {t.wantsToMessageYou(conversationTitle(conversation, locale))}
      </Text>
      {senderContext && <SenderFacts context={senderContext} onOpenPath={onOpenPath} />}
      <Text style={[styles.line, { color: theme.muted }]}>{t.requestPrivacy}</Text>
      <View style={styles.buttons}>
        <Button label={t.decline} variant="secondary" onPress={onDecline} style={styles.button} />
        <Button label={t.accept} onPress={onAccept} style={styles.button} />
      </View>
    </View>
  );
}

interface SenderFactsProps {
  context: SenderContext;
  onOpenPath: (path: string) => void;
}

/**
 * Lists the facts one below the other. The line on verification is there in both cases, in green
 * or muted, so a missing verification is said outright. The date and the event appear only when
 * the context has them.
 */
function SenderFacts({ context, onOpenPath }: SenderFactsProps) {
  const theme = useTheme();
  // The texts come from two other catalogues than the banner's own, so t here isn't the t of
  // RequestBanner.
  const t = useT(whoCanMessageMessages);
  const card = useT(profileCardMessages);
  const locale = useLocale();
  const { mitIdVerified, memberSince, event } = context;
  // Stays empty without a date, and the check on it below then drops the whole line, so the
  // sentence is never built around a missing month.
  const since = memberSince ? formatMonthYear(memberSince, locale) : "";
  return (
    <View style={styles.facts}>
      {mitIdVerified ? (
        <Text style={[styles.line, styles.verified, { color: theme.green }]}>{t.mitIdVerified}</Text>
      ) : (
        <Text style={[styles.line, { color: theme.muted }]}>{t.notMitIdVerified}</Text>
      )}
      <Text style={[styles.line, { color: theme.muted }]}>{t.noGroupsInCommon}</Text>
      {since !== "" && <Text style={[styles.line, { color: theme.muted }]}>{card.memberSince(since)}</Text>}
      {event && (
        <Pressable
          accessibilityRole="link"
          onPress={() => onOpenPath(`/begivenheder/${event.id}`)}
          style={styles.event}
        >
          <Text style={[styles.line, { color: theme.primary }]}>
            {event.relation === "organizer" ? t.organizerOf(event.title) : t.askedToJoin(event.title)}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

/**
 * The banner centres its children, so the row of buttons has to stretch itself before the two can
 * share the width equally. The event is at least 44 high because its single line of text, 20 high,
 * would be a small thing to hit.
 */
const styles = StyleSheet.create({
  banner: {
    alignItems: "center",
    gap: 8,
    paddingTop: 14,
    paddingHorizontal: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  title: { fontSize: 16, fontWeight: "600", textAlign: "center" },
  facts: { alignItems: "center", gap: 2 },
  line: { fontSize: 14, lineHeight: 20, fontWeight: "400", textAlign: "center" },
  verified: { fontWeight: "600" },
  event: { minHeight: 44, justifyContent: "center" },
  buttons: { alignSelf: "stretch", flexDirection: "row", gap: 10, marginTop: 4 },
  button: { flex: 1 },
});
