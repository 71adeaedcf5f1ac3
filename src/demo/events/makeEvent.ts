/*
 * Fills in a complete event record from the few values that tell one event from another, so that
 * samples and newly created events have the same fields. The two sets of permissions are the
 * starting points for what the viewer may do, and a caller spreads one of them and changes single
 * entries.
 */
import type { EventPermissions, EventRecord } from "@/events/records";
import type { GroupReference } from "@/groups/records";
import type { DemoWorld } from "../area";
import { demoPerson } from "../people";
import { DAY_MINUTES, minutesBefore } from "../times";

/**
 * Events made without permissions of their own share this one object, so a change to one event's
 * rights has to put a new object in its place.
 */
export const VISITOR: EventPermissions = {
  edit: false,
  delete: false,
  manageEditors: false,
  rsvp: true,
  rsvpGoing: true,
  comment: true,
  commentWithAttachment: true,
  readDiscussion: true,
  requestAttendance: false,
  manageAttendance: false,
};

export const ORGANISER: EventPermissions = { ...VISITOR, edit: true, delete: true, manageEditors: true };

/** An event with the usual values, and the given ones over them. Its discussion is in the first group. */
export function makeEvent(
  world: DemoWorld,
  event: Pick<EventRecord, "id" | "title" | "startsAt"> & {
    groups: [GroupReference, ...GroupReference[]];
  } & Partial<EventRecord>,
): EventRecord {
  // The given values come last and win, even over the discussion group taken from the first group.
  // A key that is present with the value undefined wins too, so a field without a value should be
  // left out.
  return {
    discussionGroupId: event.groups[0].id,
    description: null,
    descriptionHtml: null,
    descriptionBlocks: null,
    faq: [],
    location: null,
    locationUrl: null,
    point: null,
    address: null,
    endsAt: null,
    isPrivate: false,
    isPubliclyVisible: false,
    isPublic: false,
    openSignup: false,
    inviteOnly: false,
    requestQuestion: null,
    myAttendanceRequest: null,
    pendingRequestCount: null,
    signupGroup: null,
    capacity: null,
    coverUploadId: null,
    coverUrl: null,
    createdAt: minutesBefore(world, 7 * DAY_MINUTES),
    createdBy: demoPerson(world, 2),
    editors: [],
    hostGroup: null,
    muted: false,
    rsvpSummary: { goingCount: 0, interestedCount: 0, notGoingCount: 0 },
    myRsvp: null,
    goingAvatars: [],
    commentCount: 0,
    postCount: 0,
    can: VISITOR,
    ...event,
  };
}
