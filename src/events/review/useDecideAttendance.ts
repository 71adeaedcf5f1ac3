import { useApi } from "@/session/api/ApiContext";
import { ApiError, errorCode } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { findListed } from "@/session/api/findListed";
import { sendOrRead } from "@/session/api/sendOrRead";
import { serverMessage } from "@/session/api/serverMessage";
import { dropEverywhere } from "@/session/cache/everywhere";
import { queryClient } from "@/session/cache/queryClient";
import { isRecord } from "@/session/isRecord";
import type { Person } from "@/session/records";
import { translate, type Locale } from "@/ui/text/locales";
import { applyRsvpToCards } from "../attend/applyRsvpToCards";
import { applyDecision, decisionBatches, noteToSend } from "../attend/attendance";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { eventKey } from "../keys";
import { markEventStale } from "../markEventStale";
import type {
  AttendanceDecision,
  AttendanceDecisionAnswer,
  AttendanceRequest,
  EventRecord,
} from "../records";

export type DecisionRequest =
  | { userIds: readonly number[]; decision: "approve" }
  | { userIds: readonly number[]; decision: "decline"; message: string };

type DecisionApi = Pick<Api, "decideAttendance" | "eventRsvps" | "attendanceRequests" | "event">;

/** How many people were approved and declined in all. */
export type DecisionTotals = Pick<AttendanceDecisionAnswer, "approved" | "declined">;

/** Decides who comes to an event. */
export function useDecideAttendance(eventId: number): (request: DecisionRequest) => Promise<DecisionTotals> {
  const api = useApi();
  return (request) => decideAttendance(api, eventId, request);
}

/** One request after another; the first that fails ends it, and what was decided before stays. */
export async function decideAttendance(
  api: DecisionApi,
  eventId: number,
  request: DecisionRequest,
): Promise<DecisionTotals> {
  const decisionOn = (userIds: number[]): AttendanceDecision =>
    request.decision === "approve"
      ? { decision: request.decision, userIds }
      : { decision: request.decision, userIds, message: noteToSend(request.message) };
  const totals: DecisionTotals = { approved: 0, declined: 0 };
  try {
    for (const userIds of decisionBatches(request.userIds)) {
      const decision = decisionOn(userIds);
      // Sent again, it would tell these people again.
      const data = await sendOrRead(
        async () => (await api.decideAttendance(eventId, decision)).data,
        () => readDecision(api, eventId, decision),
        ({ approved, declined }) => approved + declined === userIds.length,
      );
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

/** What a lost answer would have said, by the lists on which these people stand now. */
async function readDecision(
  api: DecisionApi,
  eventId: number,
  decision: AttendanceDecision,
): Promise<AttendanceDecisionAnswer> {
  const missing = new Set(decision.userIds);
  const strike = (rows: readonly { user: Person }[]) => {
    for (const { user } of rows) missing.delete(user.id);
    return missing.size === 0 || null;
  };
  if (decision.decision === "approve") {
    // Whoever still waits is soon found, where a refusal would be told only after all who come to a full event.
    const waits = await findListed(
      (cursor) => api.attendanceRequests(eventId, "pending", cursor),
      (rows) => rows.some(({ user }) => missing.has(user.id)) || null,
    );
    if (!waits) await findListed((cursor) => api.eventRsvps(eventId, "going", cursor), strike);
  } else {
    // Somebody else may have declined them, with other words.
    const isOurs = ({ responseMessage }: AttendanceRequest) =>
      decision.message === null || responseMessage === decision.message;
    const ask = (cursor: string | null) => api.attendanceRequests(eventId, "declined", cursor);
    await findListed(ask, (rows) => strike(rows.filter(isOurs)));
  }
  const { rsvpSummary, pendingRequestCount } = (await api.event(eventId)).data;
  const decided = decision.userIds.length - missing.size;
  const [approved, declined] = decision.decision === "approve" ? [decided, 0] : [0, decided];
  return { approved, declined, rsvpSummary, pendingRequestCount };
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
