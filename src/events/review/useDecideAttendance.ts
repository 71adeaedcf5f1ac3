import { useApi } from "@/session/api/ApiContext";
import { ApiError, errorCode } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { serverMessage } from "@/session/api/serverMessage";
import { dropEverywhere } from "@/session/cache/everywhere";
import { queryClient } from "@/session/cache/queryClient";
import { isRecord } from "@/session/isRecord";
import { translate, type Locale } from "@/ui/text/locales";
import { applyRsvpToCards } from "../attend/applyRsvpToCards";
import { applyDecision, decisionBatches, noteToSend } from "../attend/attendance";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { eventKey } from "../keys";
import { markEventStale } from "../markEventStale";
import type { AttendanceDecisionAnswer, EventRecord } from "../records";

export type DecisionRequest =
  | { userIds: readonly number[]; decision: "approve" }
  | { userIds: readonly number[]; decision: "decline"; message: string };

/** How many people were approved and declined in all. */
export type DecisionTotals = Pick<AttendanceDecisionAnswer, "approved" | "declined">;

/** Decides who comes to an event. */
export function useDecideAttendance(eventId: number): (request: DecisionRequest) => Promise<DecisionTotals> {
  const api = useApi();
  return (request) => decideAttendance(api, eventId, request);
}

/** One request after another; the first that fails ends it, and what was decided before stays. */
export async function decideAttendance(
  api: Pick<Api, "decideAttendance">,
  eventId: number,
  request: DecisionRequest,
): Promise<DecisionTotals> {
  const decision =
    request.decision === "approve"
      ? { decision: request.decision }
      : { decision: request.decision, message: noteToSend(request.message) };
  const totals: DecisionTotals = { approved: 0, declined: 0 };
  try {
    for (const userIds of decisionBatches(request.userIds)) {
      const { data } = await api.decideAttendance(eventId, { ...decision, userIds });
      totals.approved += data.approved;
      totals.declined += data.declined;
      show(eventId, data);
      drop(eventId, userIds, request.decision);
    }
  } finally {
    void markEventStale(eventId);
  }
  return totals;
}

function show(eventId: number, answer: AttendanceDecisionAnswer): void {
  const event = applyDecision(queryClient.getQueryData<EventRecord>(eventKey(eventId)), answer);
  if (!event) return;
  queryClient.setQueryData(eventKey(eventId), event);
  applyRsvpToCards(eventId, event);
}

/** Reading the lists again takes a while, and whoever still stood there could be decided on again. */
function drop(eventId: number, userIds: readonly number[], decision: DecisionRequest["decision"]): void {
  const decided = new Set<unknown>(userIds);
  dropEverywhere(
    (row) => "user" in row && isRecord(row.user) && decided.has(row.user.id),
    ([area, id, list]) =>
      area === "event" &&
      id === eventId &&
      (list === "requests" || (list === "rsvps" && decision === "decline")),
  );
}

export function decisionErrorText(error: unknown, locale: Locale): string {
  const t = translate(inviteOnlyMessages, locale);
  const isFull = error instanceof ApiError && errorCode(error.body) === "eventAtCapacity";
  return isFull ? t.atCapacity : serverMessage(error, t.decisionFailed);
}
