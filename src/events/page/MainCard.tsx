/*
 * Lays out the main card of an event page: cover, heading, place and organisers, then a thin rule,
 * and below it the viewer's answer and the actions. The parts read the same EventRecord and leave
 * out what it has no value for. Editing the facts goes out through `onOpenPath`, while a new cover
 * is picked and cropped here by way of useCover. `onJoined` is only handed on to the answer row.
 */
import { StyleSheet, View } from "react-native";
import { openSystemBrowser } from "@/platform/pages/browser";
import { Pressable } from "@/platform/Pressable";
import { Button } from "@/ui/controls/Button";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { InviteOnlyBadge, PublicBadge } from "../card/badges";
import { EventCover } from "../card/EventCover";
import { EventTime } from "../card/EventTime";
import { eventWhen } from "../eventLabels";
import { eventMessages } from "../eventMessages";
import { locationHref } from "../eventPaths";
import type { EventRecord } from "../records";
import { ActionRow } from "./ActionRow";
import { AnswerRow } from "./AnswerRow";
import { Card, EditButton } from "./Block";
import { EventOrganizers } from "./EventOrganizers";
import { EventPinMap } from "./EventPinMap";
import { useCover } from "./useCover";
import { encoded } from "@/session/api/seg";

interface Props {
  event: EventRecord;
  /**
   * The heading sends a path with a query: for event 12, `/begivenheder/12?rediger=info`.
   */
  onOpenPath: (path: string) => void;
  onJoined: () => void;
}

/** When, where and by whom the event is, and what the viewer can do about it. */
export function MainCard({ event, onOpenPath, onJoined }: Props) {
  const theme = useTheme();
  return (
    <Card>
      <Cover event={event} />
      <View style={styles.body}>
        <Heading event={event} onEdit={() => onOpenPath(`/begivenheder/${event.id}?rediger=info`)} />
        <Place event={event} />
        <EventOrganizers event={event} onOpenPath={onOpenPath} />
        <View style={[styles.rule, { backgroundColor: theme.border }]} />
        <AnswerRow event={event} onJoined={onJoined} />
        <ActionRow event={event} />
      </View>
    </Card>
  );
}

/**
 * The button and the cropper share one condition, so a viewer who loses the right to edit loses an
 * open cropper too. The hook itself runs for every viewer, since hooks can't be called
 * conditionally.
 */
function Cover({ event }: { event: EventRecord }) {
  const t = useT(eventMessages);
  const { busy, pick, cropper } = useCover(event);
  return (
    <View>
      <EventCover cover={event.coverUrl} />
      {event.can.edit && (
        <>
          <Button
            size="small"
            variant="secondary"
            icon="camera-outline"
            label={t.changeCover}
            busy={busy}
            onPress={pick}
            style={styles.changeCover}
          />
          {cropper}
        </>
      )}
    </View>
  );
}

/**
 * The visible title carries soft hyphens so that long words can break; `aria-label` gives screen
 * readers the title without them. `inviteOnly` may be missing from the record, and then no badge
 * shows.
 */
function Heading({ event, onEdit }: { event: EventRecord; onEdit: () => void }) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(eventMessages);
  return (
    <View style={styles.heading}>
      <View style={styles.titles}>
        <View style={styles.when}>
          <EventTime when={eventWhen(event.startsAt, event.endsAt, locale)} style={styles.time} />
          {event.isPubliclyVisible && <PublicBadge placement="inline" />}
          {event.inviteOnly === true && <InviteOnlyBadge inline />}
        </View>
        <Text
          accessibilityRole="header"
          aria-label={event.title}
          android_hyphenationFrequency="full"
          style={[styles.title, { color: theme.text }]}
        >
          {softHyphens(event.title)}
        </Text>
      </View>
      {event.can.edit && <EditButton label={t.editEvent} onPress={onEdit} />}
    </View>
  );
}

/**
 * The rows don't depend on each other, except that the address needs a point: an event with a
 * point but no location shows address and map alone. The `!!` matters, because React Native can't
 * render a bare "" or 0 outside a Text. With it, an empty location or a capacity of 0 simply
 * leaves the row out.
 */
function Place({
  event: { location, locationUrl, point, address, capacity, rsvpSummary },
}: {
  event: EventRecord;
}) {
  const theme = useTheme();
  const t = useT(eventMessages);
  const open = () => {
    // The query makes a map app search for the text instead of going to the coordinates 0,0. The
    // `?? ""` is for the type only, as the row that calls this needs a location that isn't empty.
    const map = `geo:0,0?q=${encoded(location ?? "")}`;
    // The event's own link goes first; the map search steps in when locationHref gives null or
    // undefined.
    openSystemBrowser(locationHref(locationUrl) ?? map).catch(() => {});
  };
  return (
    <View style={styles.place}>
      {!!location && (
        <Pressable
          onPress={open}
          accessibilityRole="link"
          aria-label={location}
          accessibilityHint={locationUrl ? t.opensLink : t.opensMap}
          style={({ pressed }) => [styles.line, styles.location, pressed && styles.pressed]}
        >
          <Ionicons name="location-outline" size={18} color={theme.link} />
          <Text style={[styles.fact, { color: theme.link }]}>{location}</Text>
        </Pressable>
      )}
      {point && !!address && <Text style={[styles.address, { color: theme.muted }]}>{address}</Text>}
      {!!capacity && (
        <View style={styles.line}>
          <Ionicons name="people-outline" size={18} color={theme.muted} />
          <Text style={[styles.fact, { color: theme.text }]}>
            {t.places(rsvpSummary.goingCount, capacity)}
          </Text>
        </View>
      )}
      {point && <EventPinMap point={point} />}
    </View>
  );
}

/**
 * The address starts at 26, which is the location icon's 18 plus the gap of 8, so it lines up with
 * the text above it; a change to either number has to be made here too. `location` comes after
 * `line` in the style list, so its minimum height of 36 replaces 28. `flexShrink` lets a long fact
 * wrap beside its icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  changeCover: { position: "absolute", right: 10, bottom: 10, minHeight: 36 },
  body: { padding: 14, gap: 12 },
  heading: { flexDirection: "row", gap: 8 },
  titles: { flex: 1, gap: 8 },
  when: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 8, rowGap: 6 },
  time: { fontSize: 14, textTransform: "none" },
  title: { fontSize: 24, lineHeight: 30, fontWeight: "700" },
  place: { gap: 4 },
  line: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 28 },
  location: { alignSelf: "flex-start", maxWidth: "100%", minHeight: 36 },
  pressed: { opacity: 0.7 },
  fact: { fontSize: 15, fontWeight: "400", flexShrink: 1 },
  address: { marginStart: 26, fontSize: 13, fontWeight: "400" },
  rule: { height: StyleSheet.hairlineWidth },
});
