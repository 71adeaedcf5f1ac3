/*
 * Puts the viewer's way of answering an event next to the numbers of those going and interested.
 * The function rsvpArea decides from the event which control fits, and the switch turns its
 * verdict into a request form, an answer button, a join button or nothing. The counts stand there
 * in all these cases. A join made in the dialog travels up through onJoined, since the rights in
 * the event prop are the parent's to renew.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { attendeeCountLabel, interestedCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { EventAttendanceRequest } from "../attend/EventAttendanceRequest";
import { rsvpArea, showInvitedHint } from "../attend/attendance";
import { attendanceMessages } from "../attendanceMessages";
import { eventMessages } from "../eventMessages";
import { EventRsvpButton } from "../attend/EventRsvpButton";
import { JoinGroupsModal } from "../membersOnly/JoinGroupsModal";
import type { EventRecord } from "../records";

interface Props {
  event: EventRecord;
  /** The viewer has joined a group, and may now do more. */
  onJoined: () => void;
}

/** What the viewer can answer to the event, beside how many have. */
export function AnswerRow({ event, onJoined }: Props) {
  const locale = useLocale();
  // Both numbers come from the event's summary and not from a loaded list of people, so they can
  // be shown at once.
  const { goingCount, interestedCount } = event.rsvpSummary;
  return (
    <View style={styles.row}>
      <Answer event={event} onJoined={onJoined} />
      <View style={styles.counts}>
        <Count icon="checkmark" count={goingCount} spoken={attendeeCountLabel(goingCount, locale)} />
        <Count
          icon="star-outline"
          count={interestedCount}
          spoken={interestedCountLabel(interestedCount, locale)}
        />
      </View>
    </View>
  );
}

function Answer({ event, onJoined }: Props) {
  const { id, can, myRsvp, myAttendanceRequest, requestQuestion } = event;
  // Kept in a variable because the request cases share one branch, which still has to tell them
  // apart.
  const area = rsvpArea(event);
  switch (area) {
    // These three share one component. Only "request" sets mayRequest; with "pending" or
    // "declined" the viewer sees the request already made, or null if the event carries none.
    case "pending":
    case "declined":
    case "request":
      return (
        <EventAttendanceRequest
          eventId={id}
          request={myAttendanceRequest ?? null}
          mayRequest={area === "request"}
          question={requestQuestion}
        />
      );
    // Someone who may not answer "going" still gets the button, with canGo telling it so.
    case "rsvp":
      return (
        <>
          <EventRsvpButton eventId={id} myRsvp={myRsvp} canGo={can.rsvpGoing} />
          {showInvitedHint(event) && <Invited />}
        </>
      );
    case "join":
      return <Join event={event} onJoined={onJoined} />;
    // No control at all, and the counts then stand alone in the row.
    default:
      return null;
  }
}

function Invited() {
  const theme = useTheme();
  const t = useT(attendanceMessages);
  return <Text style={[styles.invited, { color: theme.muted }]}>{t.youAreInvited}</Text>;
}

function Join({ event, onJoined }: Props) {
  const t = useT(eventMessages);
  // The dialog stays mounted beside the button, and this flag alone shows or hides it.
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button
        icon="person-add-outline"
        label={t.joinToRsvp}
        onPress={() => setOpen(true)}
        style={styles.join}
      />
      <JoinGroupsModal open={open} onClose={() => setOpen(false)} groups={event.groups} onJoined={onJoined} />
    </>
  );
}

/**
 * The icon and number are read out as one element, with the spoken text in place of a bare figure.
 */
function Count({ icon, count, spoken }: { icon: IoniconName; count: number; spoken: string }) {
  const theme = useTheme();
  return (
    <View accessible aria-label={spoken} role="img" style={styles.count}>
      <Ionicons name={icon} size={18} color={theme.muted} />
      <Text style={[styles.number, { color: theme.text }]}>{count}</Text>
    </View>
  );
}

/**
 * The join button has a minimum size, so a short label doesn't shrink it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 16, rowGap: 10 },
  invited: { fontSize: 14, fontWeight: "400" },
  join: { minWidth: 168, minHeight: 46 },
  counts: { flexDirection: "row", gap: 16 },
  count: { flexDirection: "row", alignItems: "center", gap: 5, minHeight: 32 },
  number: { fontSize: 15, fontWeight: "600" },
});
