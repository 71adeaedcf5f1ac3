/*
 * Draws one event as a pressable card: the cover on top, the calendar leaf and badges laid over
 * its corners, then time, title, place, counts and groups. The time and the counts are worked out
 * once per render and used twice, in the visible text and in the single label spoken for the whole
 * card. Whether the event is past comes from a clock hook, so the card dims when the event begins
 * without new props. A press hands the whole record to the caller, which decides what opens.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import type { Person } from "@/session/records";
import { attendanceMessages } from "../attendanceMessages";
import { InviteOnlyBadge, PublicBadge } from "./badges";
import { CalendarLeaf } from "./CalendarLeaf";
import { EventCover } from "./EventCover";
import { EventTime } from "./EventTime";
import { countsLine, eventWhen } from "../eventLabels";
import { eventMessages } from "../eventMessages";
import type { EventRecord } from "../records";
import { useIsPast } from "./useIsPast";

interface Props {
  event: EventRecord;
  /**
   * The card is memoised on shallow equality, so a caller that passes a new function at each
   * render makes the card draw again each time.
   */
  onPress: (event: EventRecord) => void;
}

/** An event in a list of events. */
export const EventCard = memo(function EventCard({ event, onPress }: Props) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(eventMessages);
  const { inviteOnly } = useT(attendanceMessages);
  const past = useIsPast(event.startsAt);
  const when = eventWhen(event.startsAt, event.endsAt, locale);
  const counts = countsLine(event, locale);
  // In the order it is read out. False and empty parts are filtered away before joining, so an
  // event with no place and no badges is read as title, time and counts.
  const spoken = [
    event.title,
    when,
    event.location,
    event.isPubliclyVisible && t.public,
    event.inviteOnly && inviteOnly,
    counts,
  ];
  // Past wins over pressed: a past card stays at 0.7 opacity under the finger, while one still to
  // come goes to 0.85.
  return (
    <Pressable
      onPress={() => onPress(event)}
      accessibilityRole="button"
      aria-label={spoken.filter(Boolean).join(", ")}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: theme.card, borderColor: theme.cardBorder },
        past ? styles.past : pressed && styles.pressed,
      ]}
    >
      <EventCover cover={event.coverUrl} />
      <CalendarLeaf startsAt={event.startsAt} style={styles.leaf} />
      <View style={styles.badges}>
        {event.isPubliclyVisible && <PublicBadge placement="stacked" />}
        {event.inviteOnly === true && <InviteOnlyBadge />}
      </View>
      <View style={styles.body}>
        <EventTime when={when} />
        <Text android_hyphenationFrequency="normal" style={[styles.title, { color: theme.text }]}>
          {softHyphens(event.title)}
        </Text>
        {!!event.location && (
          <View style={styles.line}>
            <Ionicons name="location-outline" size={15} color={theme.muted} />
            <Text numberOfLines={1} style={[styles.small, { color: theme.muted }]}>
              {event.location}
            </Text>
          </View>
        )}
        <View style={styles.line}>
          <Faces people={event.goingAvatars} />
          <Text style={[styles.small, { color: theme.muted }]}>{counts}</Text>
        </View>
        {event.groups.length > 0 && (
          <View style={styles.groups}>
            {event.groups.map(({ id, name }) => (
              <Text
                key={id}
                numberOfLines={1}
                style={[styles.group, { color: theme.muted, backgroundColor: theme.fill }]}
              >
                {name}
              </Text>
            ))}
          </View>
        )}
      </View>
    </Pressable>
  );
});

/**
 * People beyond these are left out of the row without a mark; the counts beside it are text and
 * don't depend on it.
 */
const SHOWN_FACES = 5;

/**
 * Gives null for an empty list, so that the row's gap doesn't indent the counts.
 */
function Faces({ people }: { people: readonly Person[] }) {
  const theme = useTheme();
  if (people.length === 0) return null;
  return (
    <View style={styles.faces}>
      {people.slice(0, SHOWN_FACES).map((person, place) => (
        <View key={person.id} style={[styles.face, place > 0 && styles.overlap, { borderColor: theme.card }]}>
          <Avatar user={person} size={24} />
        </View>
      ))}
    </View>
  );
}

/**
 * A face is a 24 point avatar inside a 2 point border, 28 across, hence the radius of 14. Each
 * later face is pulled back by 10, so five of them take 28 + 4 × 18 = 100 points. The border has
 * the card's colour, which makes it look like a cut between faces.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: CARD_INSET,
    marginBottom: 12,
    borderWidth: 1,
    borderRadius: 16,
    overflow: "hidden",
  },
  pressed: { opacity: 0.85 },
  past: { opacity: 0.7 },
  leaf: { position: "absolute", top: 10, left: 10 },
  badges: { position: "absolute", top: 10, right: 10, alignItems: "flex-end", gap: 4 },
  body: { padding: 12, gap: 6 },
  title: { fontSize: 18, lineHeight: 23, fontWeight: "700" },
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  small: { fontSize: 13, fontWeight: "400", flexShrink: 1 },
  faces: { flexDirection: "row", marginStart: -2 },
  face: { borderWidth: 2, borderRadius: 14 },
  overlap: { marginStart: -10 },
  groups: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
  group: {
    maxWidth: 220,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 10,
    overflow: "hidden",
    fontSize: 12,
    fontWeight: "500",
  },
});
