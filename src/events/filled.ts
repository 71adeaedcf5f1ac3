import type { EventPermissions, EventRecord, RsvpSummary } from "./records";

const NO_ANSWERS: RsvpSummary = { goingCount: 0, interestedCount: 0, notGoingCount: 0 };

const NOTHING_ALLOWED: EventPermissions = {
  edit: false,
  delete: false,
  manageEditors: false,
  rsvp: false,
  rsvpGoing: false,
  comment: false,
  commentWithAttachment: false,
};

/**
 * The event with all that its cards and its page count on, also when a server or a stored copy leaves something out: a
 * card that raises would take the whole list along.
 */
export function filledEvent(event: EventRecord): EventRecord {
  return {
    ...event,
    groups: event.groups ?? [],
    goingAvatars: event.goingAvatars ?? [],
    rsvpSummary: event.rsvpSummary ?? NO_ANSWERS,
    can: event.can ?? NOTHING_ALLOWED,
  };
}
