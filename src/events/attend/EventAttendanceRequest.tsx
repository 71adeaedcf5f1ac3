/*
 * Shows how the viewer's request to attend stands and offers the one step that fits: withdrawing a
 * pending request, or making one where there is none. The request itself comes from the parent,
 * while useAttendanceRequest holds what is going on here: the open sheet, the running action, the
 * error and whether a request was withdrawn. The same object goes to RequestSheet, so panel and
 * sheet act on shared state.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { ErrorLine } from "@/ui/ErrorLine";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { attendanceMessages } from "../attendanceMessages";
import type { OwnAttendanceRequest } from "../records";
import { RequestSheet } from "./RequestSheet";
import { useAttendanceRequest } from "./useAttendanceRequest";

interface Props {
  eventId: number;
  /**
   * Null while the viewer has no request. A declined one is not null, so it also keeps the button
   * for a new request away.
   */
  request: OwnAttendanceRequest | null;
  /**
   * Counts only while there is no request.
   */
  mayRequest: boolean;
  /** What the organisers ask those who want to come. */
  question: string | null;
}

/** Where the viewer stands with an event that people come to by invitation. */
export function EventAttendanceRequest({ eventId, request, mayRequest, question }: Props) {
  const theme = useTheme();
  const t = useT(attendanceMessages);
  const asking = useAttendanceRequest(eventId);
  // busy names the running action, so the withdraw button shows progress for its own action alone.
  const { busy, withdrawn, open, error } = asking;
  // The live region stays mounted even when empty, so that a text appearing in it later can be
  // announced. A request takes precedence over the notice of withdrawal. The error is drawn here
  // only while the sheet is closed.
  return (
    <View style={styles.panel}>
      <LiveRegion style={styles.texts}>
        {request ? <Standing request={request} /> : withdrawn && <Line text={t.requestWithdrawn} />}
      </LiveRegion>
      {request?.status === "pending" && (
        <>
          <Button
            variant="secondary"
            icon="arrow-undo-outline"
            label={busy === "withdraw" ? t.withdrawing : t.withdrawRequest}
            busy={busy === "withdraw"}
            onPress={asking.withdraw}
            style={styles.button}
          />
          <Text style={[styles.hint, { color: theme.muted }]}>{t.otherEmailHint}</Text>
        </>
      )}
      {!request && mayRequest && (
        <Button icon="mail-outline" label={t.requestToAttend} onPress={asking.begin} style={styles.button} />
      )}
      <ErrorLine text={!open && error} style={styles.hint} />
      <RequestSheet asking={asking} question={question} />
    </View>
  );
}

/**
 * Pairs the heading with the message that belongs to it: the viewer's own note while pending, the
 * organisers' reply otherwise. Every status other than pending reads as declined.
 */
function Standing({ request: { status, note, responseMessage } }: { request: OwnAttendanceRequest }) {
  const theme = useTheme();
  const t = useT(attendanceMessages);
  const [heading, label, message] =
    status === "pending"
      ? [t.pendingHeading, t.yourNote, note]
      : [t.declinedHeading, t.messageFromOrganisers, responseMessage];
  // A null or empty message takes its label away with it.
  return (
    <>
      <Line text={heading} />
      {!!message && (
        <View>
          <Text style={[styles.label, { color: theme.muted }]}>{label}</Text>
          <Text selectable style={[styles.message, { color: theme.text }]}>
            {message}
          </Text>
        </View>
      )}
    </>
  );
}

function Line({ text }: { text: string }) {
  const theme = useTheme();
  return <Text style={[styles.heading, { color: theme.text }]}>{text}</Text>;
}

/**
 * In a row, the panel starts from a width of 220 and grows or shrinks with the room there is.
 */
const styles = StyleSheet.create({
  panel: { flexGrow: 1, flexShrink: 1, flexBasis: 220, gap: 8 },
  texts: { gap: 6 },
  button: { alignSelf: "flex-start" },
  heading: { fontSize: 15, fontWeight: "600" },
  label: { fontSize: 12, fontWeight: "500" },
  message: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  hint: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
