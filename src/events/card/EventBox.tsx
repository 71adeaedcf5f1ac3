/*
 * Draws an event as one pressable box, with the cover on the left and the time, title, place,
 * invitation badge and answers on the right. The time and the answers are worked out once and used
 * both for the visible lines and for the spoken label, so the two agree. Lines without content are
 * left out of both.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { attendanceMessages } from "../attendanceMessages";
import { InviteOnlyBadge } from "./badges";
import { EventCover } from "./EventCover";
import { EventTime } from "./EventTime";
import { answersLine, eventWhen } from "../eventLabels";
import type { EventRecord } from "../records";

/**
 * Only the fields that are drawn, so a caller can pass less than a whole event record.
 */
type ShownEvent = Pick<
  EventRecord,
  "title" | "startsAt" | "endsAt" | "location" | "inviteOnly" | "coverUrl" | "rsvpSummary"
>;

/** An event in a few lines beside its picture, as a post announces it. */
export function EventBox({ event, onPress }: { event: ShownEvent; onPress: () => void }) {
  const theme = useTheme();
  const locale = useLocale();
  const { inviteOnly } = useT(attendanceMessages);
  const when = eventWhen(event.startsAt, event.endsAt, locale);
  // An empty text means that there is nothing to tell, and the line is then not drawn.
  const answers = answersLine(event.rsvpSummary, locale);
  // Null, false and empty parts are filtered out before joining, so an event without a place
  // leaves no stray comma. The title goes in as it is, while the visible one passes through
  // `softHyphens`.
  const spoken = [event.title, when, event.location, event.inviteOnly && inviteOnly, answers];
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={spoken.filter(Boolean).join(", ")}
      style={({ pressed }) => [
        styles.box,
        { borderColor: theme.cardBorder, backgroundColor: theme.fill },
        pressed && styles.pressed,
      ]}
    >
      <EventCover cover={event.coverUrl} style={styles.cover} />
      <View style={styles.texts}>
        <EventTime when={when} />
        <Text
          numberOfLines={3}
          android_hyphenationFrequency="normal"
          style={[styles.title, { color: theme.text }]}
        >
          {softHyphens(event.title)}
        </Text>
        {!!event.location && (
          <Text numberOfLines={1} style={[styles.line, { color: theme.muted }]}>
            {event.location}
          </Text>
        )}
        {event.inviteOnly === true && <InviteOnlyBadge inline />}
        {answers !== "" && <Text style={[styles.line, { color: theme.muted }]}>{answers}</Text>}
      </View>
    </Pressable>
  );
}

/**
 * The cover is a fixed square of 96, and `flex: 1` gives the texts the remaining width, so a long
 * title wraps instead of pushing past the edge.
 */
const styles = StyleSheet.create({
  box: { flexDirection: "row", gap: 12, padding: 10, borderWidth: 1, borderRadius: 12 },
  pressed: { opacity: 0.85 },
  cover: { width: 96, aspectRatio: 1, borderRadius: 8 },
  texts: { flex: 1, gap: 3 },
  title: { fontSize: 16, lineHeight: 21, fontWeight: "700" },
  line: { fontSize: 13, fontWeight: "400" },
});
