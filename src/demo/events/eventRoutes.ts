/*
 * Answers requests about events from one store, which is built when the routes are made and shared
 * by their handlers. Reading handlers filter the stored records and writing handlers change them
 * in place, so a later read shows the change. An answer, a decision or an edit ends with a
 * recount, which brings the figures and the viewer's right to come up to date. Routes made with
 * eventRoute answer as missing when no event has the id, while the plain ones settle for
 * themselves what an unknown id gives. Creating and editing turn the form's body into event fields
 * with the same function.
 */
import type { AttendanceDecision, EventBody, EventRecord } from "@/events/records";
import { created, done, list, missing, ok, refused } from "../answers";
import type { AreaHandler, DemoAnswer, DemoRequest, DemoWorld } from "../area";
import { uploadedPicture } from "../attachments";
import { CARGO_BIKES, GARDEN, isNamed } from "../groups";
import { makeEvent, ORGANISER } from "./makeEvent";
import { demoPerson } from "../people";
import { bodyFromMarkdown } from "../posts/markdown";
import { type Method, route } from "../route";
import { HOUR_MINUTES, instant, minutesBefore, now } from "../times";
import { sent, textOf, textOrNull, textsOf } from "../values";
import { decide, inviteeList, recount, rsvpsOf } from "./attendance";
import { eventPeople } from "./eventPeople";
import { allEvents, type EventStore, groupOf, groupsOf } from "./sampleEvents";

/** Events that the viewer may not see, with the groups that they would have to join. */
const HIDDEN_EVENTS = new Map([
  [590, [CARGO_BIKES]],
  [591, [CARGO_BIKES, GARDEN]],
]);

/** Events, who comes to them, and who may decide about them. */
export function eventRoutes(world: DemoWorld, firstEvent: EventRecord): AreaHandler[] {
  const store = allEvents(world, firstEvent);
  const viewer = demoPerson(world, 1);
  // Makes the samples' figures follow from the stored answers, whatever the records said when they
  // were made. Event 508 goes from a goingCount of 0 to 3, since persons 2, 3 and 1 are coming.
  for (const event of store.events) recount(store, event);
  // The first event and the eight samples make 9, so the first new event gets 609. The number goes
  // up with each new event and never back, because the answers and invitations of a deleted event
  // stay in the store under its id.
  let nextId = 600 + store.events.length;

  /** A route about one event, which must exist. */
  const eventRoute = (
    method: Method,
    subPath: string,
    answer: (event: EventRecord, request: Required<DemoRequest>) => DemoAnswer,
  ) =>
    route(method, `/events/{id}${subPath}`, ({ id }, request) => {
      const event = store.events.find((entry) => entry.id === id);
      return event ? answer(event, request) : missing();
    });

  return [
    route("GET", "/events", (_, { query }) => list(listEvents(world, store, query))),

    route("POST", "/events", (_, { body }) => {
      // Taking the first group out shows that there is one, which makeEvent's type demands. A
      // missing or empty list of groups is refused here, before an id is used up.
      const [first, ...others] = groupsOf(world, sent<EventBody>(body).groupIds ?? []);
      if (!first) {
        const message = "Vælg mindst én gruppe.";
        return refused(422, "validationFailed", message, [{ path: ["groupIds"], message }]);
      }
      // The form's fields come first, so the id, groups, creator and permissions below win over
      // anything that the body holds under the same names.
      const event = makeEvent(world, {
        ...eventFields(world, body),
        id: nextId++,
        title: textOf(body.title),
        startsAt: textOf(body.startsAt),
        groups: [first, ...others],
        createdBy: viewer,
        createdAt: now(world),
        can: { ...ORGANISER, manageAttendance: body.inviteOnly === true },
      });
      store.events.push(event);
      return created(event);
    }),

    eventRoute("GET", "", (event) => ok(event)),
    eventRoute("PATCH", "", (event, { body }) => {
      const { groupIds } = sent<EventBody>(body);
      Object.assign(event, eventFields(world, body));
      if (groupIds) event.groups = groupsOf(world, groupIds);
      // The discussion is always in one of the event's groups.
      const [first] = event.groups;
      if (first && !event.groups.some(({ id }) => id === event.discussionGroupId)) {
        event.discussionGroupId = first.id;
      }
      // More places may have opened.
      recount(store, event);
      return ok(event);
    }),
    eventRoute("DELETE", "", (event) => {
      // The event was just found in this same array, so indexOf can't give -1, with which splice
      // would remove the last event instead.
      store.events.splice(store.events.indexOf(event), 1);
      return done();
    }),

    route("any", "/events/{id}/invitees", ({ id }, { method, body }) => {
      const before = store.invitees.get(id) ?? [];
      if (method !== "PUT") return ok(inviteeList(before));
      // An address that was invited before keeps its very entry, and with it its status. The added
      // and removed figures compare entries by identity and depend on this: three invited, of whom
      // one stays and one is new, gives added 1 and removed 2.
      const invitees = textsOf(body.emails).map(
        (email) =>
          before.find((invitee) => invitee.email === email) ?? { email, status: "not_responded" as const },
      );
      store.invitees.set(id, invitees);
      return ok({
        ...inviteeList(invitees),
        added: invitees.filter((invitee) => !before.includes(invitee)).length,
        removed: before.filter((invitee) => !invitees.includes(invitee)).length,
        autoApproved: 0,
      });
    }),

    route("any", "/events/{id}/editors/{userId}", ({ id, userId }, { method }) => {
      const event = store.events.find((entry) => entry.id === id);
      if (!event) return missing();
      // The person is taken out whatever the method is, so adding somebody twice leaves one entry.
      // The viewer isn't added, and an id that belongs to nobody adds nobody, because eventPeople
      // drops it.
      const others = event.editors?.filter((editor) => editor.id !== userId) ?? [];
      const added = method === "PUT" && userId !== viewer.id ? eventPeople(world, [userId]) : [];
      event.editors = [...others, ...added];
      return done();
    }),

    route("GET", "/events/{id}/host-groups", ({ id }) => {
      const groups = HIDDEN_EVENTS.get(id);
      return groups ? ok(groups) : missing();
    }),

    eventRoute("any", "/mute", (event, { method }) => {
      event.muted = method === "PUT";
      return done();
    }),

    route("GET", "/events/{id}/rsvps", ({ id }, { query }) => {
      // Stored answers carry no time, so the rows share this one. The map is read without rsvpsOf,
      // since reading needn't store an empty map for an id without answers.
      const createdAt = minutesBefore(world, HOUR_MINUTES);
      const rows = [...(store.rsvps.get(id)?.values() ?? [])];
      return list(rows.filter(({ status }) => status === query.status).map((row) => ({ ...row, createdAt })));
    }),
    eventRoute("any", "/rsvp", (event, { method, body }) => {
      // Another status than these three becomes undefined. A PUT with it changes no answer and
      // still gets the current figures.
      const status = (["going", "interested", "not_going"] as const).find((answer) => answer === body.status);
      // The last recount worked out rsvpGoing, so a viewer who already has a place can send the
      // same answer again when the event is full. Interest takes no place and passes.
      if (method === "PUT" && status === "going" && !event.can.rsvpGoing) {
        return full("Begivenheden er fuldt booket.");
      }
      const rsvps = rsvpsOf(store, event);
      if (method === "DELETE") rsvps.delete(viewer.id);
      else if (status) rsvps.set(viewer.id, { user: viewer, status });
      recount(store, event);
      return ok({ rsvpSummary: event.rsvpSummary, myRsvp: event.myRsvp });
    }),

    route("GET", "/events/{id}/attendance-requests", ({ id }, { query }) =>
      list((store.requests.get(id) ?? []).filter(({ status }) => status === query.status)),
    ),
    eventRoute("POST", "/attendance-requests/decisions", (event, { body }) => {
      const answer = decide(world, store, event, sent<AttendanceDecision>(body));
      return answer ? ok(answer) : full("Der er ikke pladser nok.");
    }),
    eventRoute("any", "/attendance-request", (event, { method, body }) => {
      const before = event.myAttendanceRequest ?? null;
      if (method === "PUT") {
        // Asking again replaces the note and makes the request pending once more, but keeps the
        // time of the first one.
        event.myAttendanceRequest = {
          status: "pending",
          note: textOrNull(body.note),
          responseMessage: null,
          createdAt: before?.createdAt ?? instant(world.startedAt),
          decidedAt: null,
        };
      } else if (method === "DELETE" && before?.status === "pending") {
        // Only a pending request can be withdrawn. One that has been decided stays, and so the
        // viewer can't ask afresh by deleting it.
        event.myAttendanceRequest = null;
      }
      const { myAttendanceRequest = null, rsvpSummary, myRsvp } = event;
      event.can = { ...event.can, requestAttendance: myAttendanceRequest === null };
      return ok({ myAttendanceRequest, rsvpSummary, myRsvp });
    }),
  ];
}

function full(message: string): DemoAnswer {
  return refused(409, "eventAtCapacity", message);
}

/** Past and coming count from when the demo began, so that no sample event changes lists while it runs. */
function listEvents(world: DemoWorld, store: EventStore, query: Record<string, unknown>): EventRecord[] {
  const past = query.past === "true";
  const group = textOf(query.group);
  // The comparison with the start of the demo is made before the one with past, so past chooses
  // which side of that moment is kept. Comparing start times as text gives their order in time as
  // long as they share one format and time zone. Coming events have the soonest first and past
  // ones the latest first. The filters have made a new array, so sorting leaves the store's order
  // alone.
  return store.events
    .filter((event) => Date.parse(event.startsAt) < world.startedAt === past)
    .filter((event) => !group || event.groups.some((entry) => isNamed(entry, group)))
    .filter((event) => query.attending !== "me" || isMine(event))
    .sort((a, b) => (past ? -1 : 1) * a.startsAt.localeCompare(b.startsAt));
}

/**
 * Creating an event is enough: 509 has no answers at all, yet it is among the viewer's events
 * because person 1 created it. Having answered not_going doesn't count.
 */
function isMine({ myRsvp, createdBy }: EventRecord): boolean {
  return myRsvp === "going" || myRsvp === "interested" || createdBy?.id === 1;
}

const blocksOf = (text: string | null) => (text ? bodyFromMarkdown(text, () => null).bodyBlocks : null);

/** What the editor's form changes in an event: only the fields that it sent. */
function eventFields(world: DemoWorld, body: Record<string, unknown>): Partial<EventRecord> {
  // The fields named here need a translation or, like groupIds, are left to the caller, and the
  // rest is copied as sent. Undefined means that the form left a field out, while null or an empty
  // value clears it, which is why most tests below compare with undefined.
  const { groupIds: _, description, faq, signupGroupId, hostGroupId, ...plain } = sent<EventBody>(body);
  const fields: Partial<EventRecord> = { ...plain };
  if (description !== undefined) {
    fields.description = description;
    fields.descriptionBlocks = blocksOf(description);
  }
  if (faq) {
    fields.faq = faq.map((entry) => ({ ...entry, answerHtml: null, answerBlocks: blocksOf(entry.answer) }));
  }
  if (plain.isPrivate !== undefined) fields.isPubliclyVisible = !plain.isPrivate;
  if (plain.coverUploadId !== undefined) {
    fields.coverUrl = plain.coverUploadId ? uploadedPicture(world, plain.coverUploadId, 1200, 600) : null;
  }
  if (signupGroupId !== undefined) {
    fields.signupGroup = signupGroupId ? { ...groupOf(world, signupGroupId), joinsAsRequest: true } : null;
  }
  if (hostGroupId !== undefined) {
    fields.hostGroup = hostGroupId ? { ...groupOf(world, hostGroupId), imageUrl: null } : null;
  }
  return fields;
}
