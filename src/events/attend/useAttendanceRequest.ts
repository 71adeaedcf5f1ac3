/*
 * Holds the state of the viewer's request to attend one event and offers the actions that change
 * it. Sending and withdrawing both run through one `useSubmit`, whose running action becomes
 * `busy`, and both end in `applyAnswer`, which writes the server's answer into the caches. A
 * conflict closes the sheet and marks the event stale, while another failure leaves the sheet open
 * for a new try.
 */
import { useState } from "react";
import { announce } from "@/platform/spoken/announce";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { queryClient } from "@/session/cache/queryClient";
import { useKeptText } from "@/ui/forms/useKeptText";
import { useSubmit } from "@/ui/forms/useSubmit";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { applyRsvpToCards } from "./applyRsvpToCards";
import { applyAttendanceState, noteToSend, requestErrorKind } from "./attendance";
import { attendanceMessages } from "../attendanceMessages";
import { eventKey } from "../keys";
import { sendOrReadEvent } from "../sendOrReadEvent";
import { markEventStale } from "../markEventStale";
import type { AttendanceAnswer, EventRecord } from "../records";

/** Asking the organisers of an event to let the viewer come, and taking that back. */
export function useAttendanceRequest(eventId: number) {
  const api = useApi();
  const t = useT(attendanceMessages);
  const showToast = useToast();
  const [open, setOpen] = useState(false);
  const { running, error, setError, submit } = useSubmit<"send" | "withdraw">();
  const [withdrawn, setWithdrawn] = useState(false);
  // The key holds the event's id, so notes for different events are kept apart.
  const { text: note, change: setNote } = useKeptText(`note:event:${eventId}`);

  const sent = (answer: AttendanceAnswer) => {
    applyAnswer(eventId, answer);
    // A new request ends the notice that an earlier one was withdrawn.
    setWithdrawn(false);
    setOpen(false);
    setNote("");
    announce(t.pendingHeading);
  };
  // Returns the text to show. An error that isn't an ApiError has no status here and counts as a
  // plain failure.
  const notSent = (reason: unknown) => {
    if (requestErrorKind(reason instanceof ApiError ? reason.status : undefined) === "failed") {
      return t.somethingWentWrong;
    }
    void markEventStale(eventId);
    setOpen(false);
    return t.requestConflict;
  };
  const noLongerAsked = (answer: AttendanceAnswer) => {
    applyAnswer(eventId, answer);
    // A withdrawal should leave neither a request nor an answer. If the organisers approved
    // meanwhile, `myRsvp` is set, and saying "withdrawn" would be wrong.
    if (answer.myAttendanceRequest || answer.myRsvp) {
      // The organisers were quicker. The panel may have gone with the request.
      showToast(t.requestConflict);
      return;
    }
    setWithdrawn(true);
    announce(t.requestWithdrawn);
  };
  return {
    open,
    busy: running,
    withdrawn,
    error,
    note,
    setNote,
    close: () => {
      setOpen(false);
      setError(null);
    },
    begin: () => {
      setError(null);
      setOpen(true);
    },
    send: () => {
      const ask = () =>
        sendOrReadEvent(
          api,
          eventId,
          () => api.requestAttendance(eventId, noteToSend(note)),
          (event) => event.myAttendanceRequest?.status === "pending",
        ).then(sent);
      void submit("send", ask, notSent, note);
    },
    withdraw: () => {
      // Anything but a pending request passes the check, also no request at all.
      const withdraw = () =>
        sendOrReadEvent(
          api,
          eventId,
          () => api.withdrawAttendanceRequest(eventId),
          (event) => event.myAttendanceRequest?.status !== "pending",
        ).then(noLongerAsked);
      void submit("withdraw", withdraw, () => t.somethingWentWrong);
    },
  };
}

/**
 * When the event's own record isn't cached, the updater returns undefined and the cache stays
 * without one; the other copies are still patched.
 */
function applyAnswer(eventId: number, answer: AttendanceAnswer): void {
  queryClient.setQueryData<EventRecord>(eventKey(eventId), (event) => applyAttendanceState(event, answer));
  applyRsvpToCards(eventId, answer);
  void markEventStale(eventId);
}
