/*
 * Sends a report through the API and tells the caller how it went: the answer's data on success,
 * null on failure.
 */
import { useState } from "react";
import type { NewReport, ReportResult } from "@/messages/records";
import { useApi } from "@/session/api/ApiContext";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";

/** Sends a report; one that failed can be sent again as it is. */
export function useSendReport(conversation: number, onAnswer: (result: ReportResult | null) => void) {
  const api = useApi();
  const [state, setState] = useState<"writing" | "sending" | "failed">("writing");
  return {
    state,
    send: (report: NewReport) => {
      // After a success the state stays "sending", so later calls stop here; only "failed" lets
      // the same report through again.
      if (state === "sending") return;
      setState("sending");
      api.report(conversation, report).then(
        ({ data }) => {
          notificationAsync(NotificationFeedbackType.Success).catch(() => {});
          onAnswer(data);
        },
        () => {
          setState("failed");
          onAnswer(null);
        },
      );
    },
  };
}
