/*
 * Lists the people who are going to an event or interested in it, with a switch between the two.
 * The chosen tab lives in the outer block and is handed to the list, which loads that tab's people
 * page by page. Those who manage attendance also get a link to the requests and a button to remove
 * a person. When the event hides its list, or the server refuses it, a note for invited people
 * takes the list's place.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { ApiError } from "@/session/api/ApiError";
import type { Person } from "@/session/records";
import { useSelfId } from "@/session/useSelfId";
import { Avatar } from "@/ui/Avatar";
import { Button } from "@/ui/controls/Button";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Segmented } from "@/ui/tabs/Segmented";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { attendeesHidden, attendeesRefused } from "../attend/attendance";
import { attendanceMessages } from "../attendanceMessages";
import { eventMessages } from "../eventMessages";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { useAttendees } from "../queries";
import type { EventRecord } from "../records";
import { RemoveAttendeeSheet } from "../review/RemoveAttendeeSheet";
import { Block } from "./Block";
import { usePagedList, type MoreProps } from "@/ui/lists/usePagedList";

/**
 * Used both as the tab's key and as the argument that picks which list to load.
 */
type Shown = "going" | "interested";

/**
 * The rows' minimum height, and also the measure for the space held free while the list loads; the
 * two must stay equal or the page would jump.
 */
const ROW = 48;
/** What stands below so many isn't on the screen yet. */
const MOST_AWAITED = 12;

interface Props {
  event: EventRecord;
  onOpenPath: (path: string) => void;
  onOpenRequests: () => void;
}

/** Who is coming, and who might. */
export function Attendees({ event, onOpenPath, onOpenRequests }: Props) {
  const t = useT(eventMessages);
  // Opens on those who are going.
  const [shown, setShown] = useState<Shown>("going");
  const { goingCount, interestedCount } = event.rsvpSummary;
  return (
    <Block title={t.attendees}>
      <Segmented
        fill
        options={[
          { key: "going", label: t.goingTab(goingCount) },
          { key: "interested", label: t.interestedTab(interestedCount) },
        ]}
        value={shown}
        onChange={setShown}
        accessibilityLabel={t.attendees}
        style={styles.switch}
      />
      {event.can.manageAttendance === true && (
        <Requests count={event.pendingRequestCount ?? 0} onPress={onOpenRequests} />
      )}
      <People event={event} shown={shown} onOpenPath={onOpenPath} />
    </Block>
  );
}

/**
 * Stands there with a count of 0 too, which is also what an event without a pending number gives.
 */
function Requests({ count, onPress }: { count: number; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  return (
    <Pressable onPress={onPress} accessibilityRole="link" style={styles.row}>
      <Ionicons name="mail-unread-outline" size={20} color={theme.primary} />
      <Text style={[styles.requests, { color: theme.primary }]}>{t.requestsTab(count)}</Text>
      <Ionicons name="chevron-forward" size={18} color={theme.muted} />
    </Pressable>
  );
}

function People({ event, shown, onOpenPath }: Pick<Props, "event" | "onOpenPath"> & { shown: Shown }) {
  const theme = useTheme();
  const t = useT(eventMessages);
  const { attendeesForInvited } = useT(attendanceMessages);
  const { unknown } = useT(commonMessages);
  // Compared with each row's person, so that managers get no button to remove themselves.
  const selfId = useSelfId();
  // The person whose removal is being asked about; null means that no one is. Any row can set it,
  // and the one sheet below the list serves them all.
  const [removed, setRemoved] = useState<Person | null>(null);
  // Known from the event alone, before anything is asked of the server.
  const hidden = attendeesHidden(event);
  // The hook has to run even for a hidden list, so its last argument tells it when the list isn't
  // wanted.
  const attendees = useAttendees(event.id, shown, !hidden);
  const { error } = attendees;
  // The result is drawn in parts: the rows, then what stands in their stead, then the footer. The
  // text for an empty list follows the chosen tab.
  const { show, items, instead, footer } = usePagedList(attendees, {
    inline: true,
    empty: (
      <Text style={[styles.note, { color: theme.muted }]}>
        {shown === "going" ? t.noSignUpsYet : t.noInterested}
      </Text>
    ),
    more: MoreButton,
  });
  // Two ways to the same note: the event may say beforehand that the list is hidden, or the server
  // may refuse it with a status that attendeesRefused recognises. Other errors don't end here and
  // go on to the list's own handling. This return must stay below the hooks, which have to run in
  // the same order on each render.
  if (hidden || (error instanceof ApiError && attendeesRefused(error.status))) {
    return <Text style={[styles.note, { color: theme.muted }]}>{attendeesForInvited}</Text>;
  }
  // Their number is known before they are: when they come, they push nothing from under the finger.
  const { goingCount, interestedCount } = event.rsvpSummary;
  // With 3 going, 3 rows of 48 keep 144 free; with 30, the cap makes it 12 rows, or 576. With 0
  // nothing is kept free. The space is held only until show is true.
  const awaited = Math.min(shown === "going" ? goingCount : interestedCount, MOST_AWAITED);
  return (
    <View style={!show && { minHeight: awaited * ROW }}>
      {items.map(({ user }) => (
        <View key={user.id} style={styles.row}>
          <Pressable
            onPress={() => onOpenPath(`/profil/${user.id}`)}
            accessibilityRole="link"
            style={({ pressed }) => [styles.person, pressed && styles.pressed]}
          >
            <Avatar user={user} size={36} />
            <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
              {user.name || unknown}
            </Text>
          </Pressable>
          {event.can.manageAttendance === true && user.id !== selfId && (
            <RemoveAttendeeButton user={user} onPress={() => setRemoved(user)} />
          )}
        </View>
      ))}
      {instead}
      {footer}
      {event.can.manageAttendance === true && (
        <RemoveAttendeeSheet eventId={event.id} user={removed} onClose={() => setRemoved(null)} />
      )}
    </View>
  );
}

/**
 * Handed to the list as a component, which passes it the remaining button props; only the look and
 * the label are fixed here.
 */
function MoreButton(button: MoreProps) {
  const { showMoreItems } = useT(commonMessages);
  return <Button variant="secondary" size="small" label={showMoreItems} {...button} />;
}

/**
 * The cross has no visible text, so its spoken label names the person, or gets an empty name if
 * there is none.
 */
function RemoveAttendeeButton({ user, onPress }: { user: Person; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={t.removeAttendee(user.name ?? "")}
      style={({ pressed }) => [styles.remove, pressed && { backgroundColor: theme.surface }]}
    >
      <Ionicons name="close" size={20} color={theme.muted} />
    </Pressable>
  );
}

/**
 * The person takes up the row's free width, which pushes the remove button to the far edge and
 * makes most of the row open the profile.
 */
const styles = StyleSheet.create({
  switch: { marginHorizontal: 0, marginVertical: 0 },
  row: { flexDirection: "row", alignItems: "center", gap: 10, minHeight: ROW },
  person: { flex: 1, flexDirection: "row", alignItems: "center", gap: 10, minHeight: 44 },
  remove: { width: 44, height: 44, borderRadius: 22, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.7 },
  requests: { flex: 1, fontSize: 15, fontWeight: "600" },
  name: { flex: 1, fontSize: 15, fontWeight: "500" },
  note: { fontSize: 14, lineHeight: 20, fontWeight: "400", paddingVertical: 6 },
});
