import { ApiError, errorCode } from "@/session/api/ApiError";
import type { IoniconName } from "@/ui/icons/Ionicons";
import { translate, type Locale } from "@/ui/text/locales";
import { attendanceMessages } from "../attendanceMessages";
import { eventMessages } from "../eventMessages";
import type { AttendanceAnswer, AttendanceDecisionAnswer, EventRecord, RsvpStatus } from "../records";

/** The most characters of a note to the organisers, and of their answer to a request they decline. */
export const NOTE_MAX = 500;
/** The most people whom one request to the server decides on. */
export const DECISION_MAX = 200;

/** The answers to an event, in the order in which they are offered. */
export const RSVP = [
  { status: "going", icon: "checkmark" },
  { status: "interested", icon: "star-outline" },
  { status: "not_going", icon: "close" },
] as const satisfies readonly { status: RsvpStatus; icon: IoniconName }[];

/** What an event's page offers around attending: the viewer's request, an answer, joining a group, or nothing. */
export type RsvpArea = "pending" | "declined" | "request" | "rsvp" | "join" | "none";

export function rsvpArea({ myAttendanceRequest, can, inviteOnly, groups }: EventRecord): RsvpArea {
  // The viewer's own request comes before everything that the event allows.
  if (myAttendanceRequest?.status === "pending") return "pending";
  if (myAttendanceRequest?.status === "declined") return "declined";
  if (can.requestAttendance === true) return "request";
  if (can.rsvp) return "rsvp";
  return !inviteOnly && groups.length > 0 ? "join" : "none";
}

function comes({ myRsvp }: EventRecord): boolean {
  return myRsvp === "going" || myRsvp === "interested";
}

export function showInvitedHint(event: EventRecord): boolean {
  return event.inviteOnly === true && rsvpArea(event) === "rsvp" && !comes(event);
}

/** Who comes by invitation is for the organisers and for those who come. */
export function attendeesHidden(event: EventRecord): boolean {
  return event.inviteOnly === true && event.can.manageAttendance !== true && !comes(event);
}

/** Whether a list of attendees that failed to load isn't for this viewer. */
export function attendeesRefused(status: number): boolean {
  return status === 403 || status === 404;
}

/** A full event still has room for those who are going already. */
export function goingIsFull(myRsvp: RsvpStatus | null, canGo: boolean): boolean {
  return !canGo && myRsvp !== "going";
}

/** The cached event after the viewer has asked to attend, or has taken that back. */
export function applyAttendanceState(
  event: EventRecord | undefined,
  { myAttendanceRequest = null, rsvpSummary, myRsvp }: AttendanceAnswer,
): EventRecord | undefined {
  if (!event) return undefined;
  const requestAttendance = myAttendanceRequest === null && myRsvp === null;
  return { ...event, myAttendanceRequest, rsvpSummary, myRsvp, can: { ...event.can, requestAttendance } };
}

/** The cached event after its organisers have decided on requests. */
export function applyDecision(
  event: EventRecord | undefined,
  { rsvpSummary, pendingRequestCount }: AttendanceDecisionAnswer,
): EventRecord | undefined {
  return event && { ...event, rsvpSummary, pendingRequestCount };
}

export function noteToSend(text: string): string | null {
  return text.trim().slice(0, NOTE_MAX) || null;
}

/** On a conflict somebody else has acted first, and the event has to be read again. */
export function requestErrorKind(status: number | undefined): "conflict" | "failed" {
  return status === 409 || status === 403 ? "conflict" : "failed";
}

export function decisionBatches(userIds: readonly number[]): number[][] {
  return Array.from({ length: Math.ceil(userIds.length / DECISION_MAX) }, (_, batch) =>
    userIds.slice(batch * DECISION_MAX, (batch + 1) * DECISION_MAX),
  );
}

/** The ticked people among the rows that are listed, in the order of the rows. */
export function tickedOnScreen(
  rows: readonly { user: { id: number } }[],
  ticked: ReadonlySet<number>,
): number[] {
  return rows.map(({ user }) => user.id).filter((id) => ticked.has(id));
}

/** What the user is told when an answer to an event fails. */
export function rsvpError(error: unknown, locale: Locale): string {
  const t = translate(eventMessages, locale);
  switch (error instanceof ApiError && errorCode(error.body)) {
    case "eventAtCapacity":
      return t.fullyBooked;
    case "membershipRequired":
      return t.membershipRequired;
    case "approvalRequired":
      return translate(attendanceMessages, locale).approvalRequired;
    default:
      return t.somethingWentWrong;
  }
}
