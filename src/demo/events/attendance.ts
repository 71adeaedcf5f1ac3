/*
 * Keeps what an event record tells about its guests in step with the answers and requests in the
 * event store. The store's maps are the source and the figures on the record are derived from
 * them, so a change to an event's answers has to be followed by recount before the record is sent
 * out. Deciding about people moves entries between the two maps and ends with a recount of its
 * own. The invitee list is counted separately and takes no part in this.
 */
import type {
  AttendanceDecision,
  AttendanceDecisionAnswer,
  AttendanceRequest,
  EventRecord,
  InviteeList,
  RsvpStatus,
} from "@/events/records";
import type { DemoWorld } from "../area";
import { instant } from "../times";
import { type EventStore, makeRequest, type RsvpEntry } from "./sampleEvents";

/** The answers to an event, by person. */
export function rsvpsOf(store: EventStore, event: EventRecord): Map<number, RsvpEntry> {
  // An event without answers gets an empty map that is stored at once, so that what a caller adds
  // to the returned map stays in the store.
  const rsvps = store.rsvps.get(event.id) ?? new Map<number, RsvpEntry>();
  store.rsvps.set(event.id, rsvps);
  return rsvps;
}

/** Brings all that an event tells about its guests in line with their answers and requests. */
export function recount(store: EventStore, event: EventRecord): void {
  const rsvps = rsvpsOf(store, event);
  const answered = (status: RsvpStatus) => [...rsvps.values()].filter((entry) => entry.status === status);
  const going = answered("going");
  event.rsvpSummary = {
    goingCount: going.length,
    interestedCount: answered("interested").length,
    notGoingCount: answered("not_going").length,
  };
  event.myRsvp = rsvps.get(1)?.status ?? null;
  event.goingAvatars = going.slice(0, 12).map(({ user }) => user);
  // An event whose attendance the viewer doesn't manage keeps the pending count that it had, which
  // is null by default.
  if (event.can.manageAttendance) {
    event.pendingRequestCount = (store.requests.get(event.id) ?? []).filter(
      ({ status }) => status === "pending",
    ).length;
  }
  if (event.can.rsvp) {
    // A capacity of null or 0 means no limit. With 6 places and 6 going, a viewer who isn't coming
    // loses rsvpGoing, while one who holds a place keeps it. The permissions are replaced and not
    // changed in place, because events made with the usual values share one object.
    const hasRoom = !event.capacity || going.length < event.capacity;
    event.can = { ...event.can, rsvpGoing: hasRoom || event.myRsvp === "going" };
  }
}

/** Approves or declines people who asked to come, or who are coming. Null when there are too few places. */
export function decide(
  world: DemoWorld,
  store: EventStore,
  event: EventRecord,
  decision: Partial<AttendanceDecision>,
): AttendanceDecisionAnswer | null {
  const { userIds = [] } = decision;
  const rsvps = rsvpsOf(store, event);
  const requests = store.requests.get(event.id) ?? [];
  const approves = decision.decision === "approve";

  if (approves) {
    // The check comes before any change, so a decision is carried out whole or not at all. With 3
    // going and 5 places, three ids make 6 and are turned down, while two make 5 and fit.
    if (event.capacity && event.rsvpSummary.goingCount + userIds.length > event.capacity) return null;
    for (const id of userIds) {
      const request = requests.find(({ user }) => user.id === id);
      if (request) rsvps.set(id, { user: request.user, status: "going" });
    }
    store.requests.set(
      event.id,
      requests.filter(({ user }) => !userIds.includes(user.id)),
    );
  } else {
    const decidedAt = instant(world.startedAt);
    const responseMessage = ("message" in decision && decision.message) || null;
    const declined = (request: AttendanceRequest): AttendanceRequest =>
      userIds.includes(request.user.id)
        ? { ...request, status: "declined", responseMessage, decidedAt }
        : request;
    // Someone who answered without ever asking has no request to mark, so one is made from the
    // answer, and the map below gives it the message too. This reads the answers and so has to
    // come before they are deleted.
    const guests = [...rsvps.values()]
      .filter(
        ({ user }) => userIds.includes(user.id) && !requests.some((request) => request.user.id === user.id),
      )
      .map(({ user }) => makeRequest(world, user, "declined", decidedAt));
    store.requests.set(event.id, [...requests, ...guests].map(declined));
    for (const id of userIds) rsvps.delete(id);
  }

  recount(store, event);
  return {
    approved: approves ? userIds.length : 0,
    declined: approves ? 0 : userIds.length,
    rsvpSummary: event.rsvpSummary,
    pendingRequestCount: event.pendingRequestCount ?? 0,
  };
}

export function inviteeList(invitees: InviteeList["invitees"]): InviteeList {
  const count = (status: string) => invitees.filter((invitee) => invitee.status === status).length;
  return {
    invitees,
    counts: {
      total: invitees.length,
      attending: count("attending"),
      declined: count("declined"),
      notResponded: count("not_responded"),
    },
  };
}
