/*
 * Lists the people who wait for an answer about an event, or who were declined, and lets
 * organisers decide on them one by one or by ticks. The chosen status picks the list, while the
 * ticks and the people about to be declined are kept here as user ids. Approvals go straight to
 * `useDecisions`; a decline first opens the sheet, whose message completes the request. Success
 * clears both selections and leaves a notice. Failure keeps them and shows its error in the sheet
 * if that is open, otherwise above the list.
 */
import { Stack } from "expo-router";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { AdminList } from "@/admin/frame/AdminList";
import { ErrorLine } from "@/ui/ErrorLine";
import { useSubmit } from "@/ui/forms/useSubmit";
import { Ionicons } from "@/ui/icons/Ionicons";
import { EDGE } from "@/ui/layout";
import { LiveRegion } from "@/ui/LiveRegion";
import { Segmented } from "@/ui/tabs/Segmented";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { tickedOnScreen } from "../attend/attendance";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { useAttendanceRequests, useEvent } from "../queries";
import { BulkBar } from "./BulkBar";
import { DeclineSheet } from "./DeclineSheet";
import { RequestRow } from "./RequestRow";
import { type DecisionRequest, decisionErrorText, useDecideAttendance } from "./useDecideAttendance";

/** Those who ask to come to an event by invitation, for its organisers to answer. */
export function EventRequestsScreen({ id }: { id: number }) {
  const t = useT(inviteOnlyMessages);
  const [status, setStatus] = useState<"pending" | "declined">("pending");
  const { data: event, refetch } = useEvent(id);
  const list = useAttendanceRequests(id, status);
  const isPending = status === "pending";
  // Until there are rows the list counts as empty, which also keeps the bulk bar hidden.
  const rows = list.rows ?? [];

  const [ticked, setTicked] = useState<ReadonlySet<number>>(NOBODY);
  // The sheet is open exactly while this holds somebody, so emptying it is what closes the sheet.
  const [declining, setDeclining] = useState<readonly number[]>([]);
  // This runs only after a decision has succeeded. After a failure the ticks and the open sheet
  // stay, so it can be tried again.
  const { running, error, notice, clear, decide } = useDecisions(id, () => {
    setTicked(NOBODY);
    setDeclining([]);
  });

  // The rows are memoised, so a handler with a new identity at each render would make all of them
  // render again.
  const toggle = useLatest((userId: number) =>
    setTicked((now) => {
      // React compares state by identity, so a set changed in place would not be drawn again.
      const next = new Set(now);
      // `delete` tells whether the id was there: with {4} ticked, pressing 4 leaves {}, and
      // pressing 6 gives {4, 6}.
      if (!next.delete(userId)) next.add(userId);
      return next;
    }),
  );
  // The name carries the user id, so that the row being approved can show itself busy while the
  // others are only held back.
  const approve = useLatest((userId: number) =>
    decide(`approve:${userId}`, { userIds: [userId], decision: "approve" }),
  );
  // Cancelling calls this with an empty list. Clearing first keeps the error of an earlier attempt
  // out of a newly opened sheet.
  const decline = (userIds: readonly number[]) => {
    clear();
    setDeclining(userIds);
  };
  const declineOne = useLatest((userId: number) => decline([userId]));
  // The bulk bar both counts and sends this list, not `ticked` itself, so the number shown is the
  // number decided on.
  const chosen = tickedOnScreen(rows, ticked);
  return (
    <>
      <Stack.Screen options={{ title: t.requestsTab(event?.pendingRequestCount ?? 0) }} />
      <AdminList
        list={list}
        keyOf={({ user }) => String(user.id)}
        renderRow={(request) => (
          <RequestRow
            request={request}
            ticked={ticked.has(request.user.id)}
            deciding={running && (running === `approve:${request.user.id}` ? "this" : "others")}
            onTick={toggle}
            onApprove={approve}
            onDecline={declineOne}
          />
        )}
        failedText={t.requestsUnreadable}
        empty={isPending ? t.noPending : t.noDeclined}
        refreshes={refetch}
        header={
          <View style={styles.header}>
            <Segmented
              fill
              options={[
                { key: "pending", label: t.pending },
                { key: "declined", label: t.declined },
              ]}
              value={status}
              onChange={(next) => {
                setStatus(next);
                // Ticks would otherwise still be set on returning to the list, and the last
                // outcome would stand above people it isn't about.
                setTicked(NOBODY);
                clear();
              }}
              accessibilityLabel={t.requestsView}
              style={styles.switch}
            />
            <Outcome notice={notice} error={declining.length === 0 ? error : null} />
            {isPending && rows.length > 0 && (
              <BulkBar
                count={chosen.length}
                all={chosen.length === rows.length}
                running={running && (running === "approve:ticked" ? "approve" : "other")}
                onToggleAll={(all) => setTicked(all ? new Set(rows.map(({ user }) => user.id)) : NOBODY)}
                onApprove={() => decide("approve:ticked", { userIds: chosen, decision: "approve" })}
                onDecline={() => decline(chosen)}
              />
            )}
          </View>
        }
      />
      <DeclineSheet
        open={declining.length > 0}
        count={declining.length}
        busy={running === "decline"}
        error={error}
        onCancel={() => decline([])}
        onConfirm={(message) => decide("decline", { userIds: declining, decision: "decline", message })}
      />
    </>
  );
}

/**
 * Using one shared empty set lets React skip a render when nothing was ticked anyway. It must
 * never be changed, since each reset hands out this same object.
 */
const NOBODY: ReadonlySet<number> = new Set();

/** One decision at a time, and what came of the last. */
function useDecisions(eventId: number, onDone: () => void) {
  const t = useT(inviteOnlyMessages);
  const locale = useLocale();
  const send = useDecideAttendance(eventId);
  const { running, error, setError, submit } = useSubmit<
    "approve:ticked" | `approve:${number}` | "decline"
  >();
  const [notice, setNotice] = useState<string | null>(null);
  return {
    running,
    error,
    notice,
    // The notice is kept here but the error in `useSubmit`, so both have to be reset.
    clear: () => {
      setNotice(null);
      setError(null);
    },
    decide: (name: NonNullable<typeof running>, request: DecisionRequest) => {
      // Both `onDone` and the notice wait for the send, so a rejection skips them and goes to the
      // error text instead.
      const decide = async () => {
        const { approved, declined } = await send(request);
        onDone();
        // The notice tells the totals that came back, not the number of ids that were sent.
        setNotice(request.decision === "approve" ? t.approvedN(approved) : t.declinedN(declined));
      };
      // The old notice goes before sending, so a failure never appears beside an earlier success.
      setNotice(null);
      // Only a decline has text to hand over; for an approval this is undefined.
      const written = request.decision === "decline" ? request.message : undefined;
      void submit(name, decide, (reason) => decisionErrorText(reason, locale), written);
    },
  };
}

/**
 * The live region stays mounted while the notice comes and goes, because screen readers announce
 * changes within a region they already know.
 */
function Outcome({ notice, error }: { notice: string | null; error: string | null }) {
  const theme = useTheme();
  return (
    <View>
      <LiveRegion>
        {notice !== null && (
          <View style={styles.notice}>
            <Ionicons name="checkmark-circle" size={20} color={theme.primary} />
            <Text style={[styles.text, { color: theme.text }]}>{notice}</Text>
          </View>
        )}
      </LiveRegion>
      <ErrorLine text={error} style={[styles.text, styles.error]} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 8, marginHorizontal: EDGE, marginBottom: 12 },
  switch: { marginHorizontal: 0, marginVertical: 0 },
  notice: { flexDirection: "row", alignItems: "center", gap: 8, paddingVertical: 4 },
  text: { flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: "400" },
  error: { paddingVertical: 4 },
});
