/*
 * Builds the calls for events: the events themselves, the user's answer to them, requests to
 * attend, invitees and posts. Each call turns its arguments into a path, a query or a body and
 * returns what the request function gives, so no state is held here. Events go by number
 * throughout; only the list filter takes a group, by id or slug. Lists that come in pages take the
 * cursor from their caller.
 */
import type {
  AttendanceAnswer,
  AttendanceDecision,
  AttendanceDecisionAnswer,
  AttendanceRequest,
  EventBody,
  EventRecord,
  InviteeList,
  OwnAttendanceRequest,
  RsvpAnswer,
  RsvpRow,
  RsvpStatus,
  SavedInviteeList,
} from "@/events/records";
import type { GroupReference } from "@/groups/records";
import type { Post } from "@/posts/records";
import type { IdOrSlug, Nothing, Paging, Requests } from "./requests";

export interface EventFilter extends Paging {
  /**
   * Goes into the query and not into a path, so it isn't passed through `seg`.
   */
  group?: IdOrSlug;
  /** Those that have begun, in place of those to come. */
  past?: boolean;
  /** Only those that the user holds or has answered. */
  attending?: boolean;
  /**
   * Has no default here, unlike the limits of the group lists.
   */
  limit?: number;
}

export function eventCalls({ get, post, put, patch, remove, tell }: Requests) {
  return {
    event: (event: number) => get<EventRecord>(`/events/${event}`),
    // A flag that is false becomes undefined, the same as one left out, so "false" is never passed
    // on. `{ past: true, limit: 0 }` gives `past` "true" and `limit` "0", because `?.` skips only
    // a missing limit.
    events: ({ group, past, attending, limit, cursor }: EventFilter = {}) =>
      get<EventRecord[]>("/events", {
        group,
        past: past ? "true" : undefined,
        attending: attending ? "me" : undefined,
        limit: limit?.toString(),
        cursor,
      }),
    // The key is required: whoever repeats the request after a lost answer must pass the same one,
    // or the event may be created twice.
    createEvent: (body: EventBody, key: string) => post<EventRecord>("/events", body, key),
    // Takes any subset of the fields, and only those given are in the body.
    updateEvent: (event: number, body: Partial<EventBody>) => patch<EventRecord>(`/events/${event}`, body),
    deleteEvent: (event: number) => tell.remove<Nothing>(`/events/${event}`),
    // Names the wanted state instead of switching the present one, so a repeated call asks for the
    // same thing again.
    muteEvent: (event: number, muted: boolean) =>
      muted ? tell.put<Nothing>(`/events/${event}/mute`) : tell.remove<Nothing>(`/events/${event}/mute`),
    /** The groups behind an event that the user may not see. */
    eventHostGroups: (event: number) => get<GroupReference[]>(`/events/${event}/host-groups`),
    // Works like `muteEvent`: `on` picks between put and remove on one path, which holds both the
    // event and the user.
    setEventEditor: (event: number, user: number, on: boolean) =>
      on
        ? tell.put<Nothing>(`/events/${event}/editors/${user}`)
        : tell.remove<Nothing>(`/events/${event}/editors/${user}`),

    /** Without a status the user takes their answer back. */
    rsvp: (event: number, status: RsvpStatus | null) =>
      status
        ? put<RsvpAnswer>(`/events/${event}/rsvp`, { status })
        : remove<RsvpAnswer>(`/events/${event}/rsvp`),
    eventRsvps: (event: number, status: RsvpStatus, cursor?: string | null) =>
      get<RsvpRow[]>(`/events/${event}/rsvps`, { status, cursor }),

    // A null note is still a field of the body. Withdrawing uses the same path without a body, so
    // the request needs no id of its own.
    requestAttendance: (event: number, note: string | null) =>
      put<AttendanceAnswer>(`/events/${event}/attendance-request`, { note }),
    withdrawAttendanceRequest: (event: number) =>
      remove<AttendanceAnswer>(`/events/${event}/attendance-request`),
    // One status per call; whoever wants requests of several statuses asks once for each and keeps
    // a cursor for each.
    attendanceRequests: (event: number, status: OwnAttendanceRequest["status"], cursor?: string | null) =>
      get<AttendanceRequest[]>(`/events/${event}/attendance-requests`, { status, cursor }),
    decideAttendance: (event: number, body: AttendanceDecision) =>
      post<AttendanceDecisionAnswer>(`/events/${event}/attendance-requests/decisions`, body),

    eventInvitees: (event: number) => get<InviteeList>(`/events/${event}/invitees`),
    // Takes the whole list, as there is no call here for a single address. The answer has another
    // type than what `eventInvitees` reads, so one can't simply stand in for the other.
    saveEventInvitees: (event: number, emails: string[]) =>
      put<SavedInviteeList>(`/events/${event}/invitees`, { emails }),
    eventPosts: (event: number, query?: Paging) => get<Post[]>(`/events/${event}/posts`, query),
    createEventPost: (event: number, body: { bodyMarkdown: string }, key: string) =>
      tell.post<Post>(`/events/${event}/posts`, body, key),
  };
}
