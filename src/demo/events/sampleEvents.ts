/*
 * Sets up the store that the event routes work on: the events, the answers to them, the attendance
 * requests and the invitations. The four parts are tied together by event id alone, so a sample's
 * id has to be the same in each part where it appears. The events come without figures that fit
 * the answers, and recount has to run over them before they are shown. Times are counted from the
 * demo's clock, and people who can't be found are left out of the answers and requests.
 */
import type { AttendanceRequest, EventRecord, InviteeList, RsvpStatus } from "@/events/records";
import type { GroupReference } from "@/groups/records";
import type { Person } from "@/session/records";
import type { DemoWorld } from "../area";
import { CARGO_BIKES, GARDEN, NEIGHBOURS, readGroup, shortForm, WORKSHOP } from "../groups";
import { makeEvent, ORGANISER, VISITOR } from "./makeEvent";
import { demoPerson } from "../people";
import { paragraph, styled } from "../richText";
import { DAY_MINUTES, dayAt, minutesBefore } from "../times";
import { eventPeople, eventPerson } from "./eventPeople";

/**
 * One person's answer. The whole person is kept with it, so the pictures of those who are coming
 * can be taken from the answers without another search.
 */
export interface RsvpEntry {
  user: Person;
  status: RsvpStatus;
}

/** All that the demo knows about events. A deleted event leaves its answers, requests and invitations behind. */
export interface EventStore {
  events: EventRecord[];
  /** By event, then by person, in the order in which they first answered. */
  rsvps: Map<number, Map<number, RsvpEntry>>;
  /**
   * By event. Decided requests stay in the list beside the pending ones, so whoever counts or
   * shows them has to filter by status.
   */
  requests: Map<number, AttendanceRequest[]>;
  /**
   * By event, and by email address within it, since an invited person needn't be one of the demo's
   * people.
   */
  invitees: Map<number, InviteeList["invitees"]>;
}

/** A group in short form. One that nobody knows by its id gets a name of its own. */
export function groupOf(world: DemoWorld, id: number): GroupReference {
  return shortForm(readGroup(world, String(id)) ?? { id, slug: `gruppe-${id}`, name: `Gruppe ${id}` });
}

/**
 * Keeps the order and the number of the ids, because groupOf gives a group for an unknown id too.
 * The first id therefore decides where a new event's discussion is.
 */
export function groupsOf(world: DemoWorld, ids: number[]): GroupReference[] {
  return ids.map((id) => groupOf(world, id));
}

/** An attendance request from a person whom the organisers know nothing about. */
export function makeRequest(
  world: DemoWorld,
  user: Person,
  status: AttendanceRequest["status"],
  createdAt: string,
): AttendanceRequest {
  return {
    user,
    status,
    note: null,
    responseMessage: null,
    createdAt,
    decidedAt: null,
    mitIdVerifiedAt: null,
    memberSince: minutesBefore(world, 400 * DAY_MINUTES),
    sharedGroups: null,
    can: { message: false },
  };
}

/**
 * An event without an entry in one of the maps simply has no answers, requests or invitations. The
 * order of the events has no meaning here, since the list route sorts them by start.
 */
export function allEvents(world: DemoWorld, first: EventRecord): EventStore {
  return {
    events: [first, ...sampleEvents(world)],
    rsvps: sampleRsvps(world),
    requests: new Map([[508, sampleRequests(world)]]),
    invitees: new Map([
      [
        509,
        [
          { email: "lone@kavro.example", status: "attending" },
          { email: "peter@kavro.example", status: "declined" },
          { email: "yasmin@kavro.example", status: "not_responded" },
        ],
      ],
    ]),
  };
}

/**
 * The samples differ in what the viewer can do. Event 502 has as many guests as places, 504 is
 * over, 505 and 506 can be seen but not answered, 507 has to be asked for, and 508 and 509 let the
 * viewer decide who comes. Changing a capacity or a day moves the figures and the order that the
 * tests expect.
 */
function sampleEvents(world: DemoWorld): EventRecord[] {
  // Person 1 is the viewer, so the events that she creates count as the viewer's own when the list
  // is narrowed to those.
  const maja = demoPerson(world, 1);
  const kirstine = demoPerson(world, 5);
  const at = (day: number, hour: number) => dayAt(world, day, hour);

  return [
    makeEvent(world, {
      id: 502,
      title: "Fællesspisning i gården",
      groups: [GARDEN],
      startsAt: at(10, 18),
      endsAt: at(10, 21),
      location: "Gården, Baggårdsvej 7",
      capacity: 6,
      coverUrl: world.picture("cover-faellesspisning", 1200, 600),
      createdBy: maja,
      editors: [kirstine],
      description:
        "Vi dækker et langt bord i gården, og suppen står klar.\n\n**Husk** tallerken, bestik og lidt brød til at dele.",
      descriptionHtml:
        "<p>Vi dækker et langt bord i gården, og suppen står klar.</p><p><strong>Husk</strong> tallerken, bestik og lidt brød til at dele.</p>",
      descriptionBlocks: [
        paragraph("Vi dækker et langt bord i gården, og suppen står klar."),
        paragraph(styled("strong", "Husk"), " tallerken, bestik og lidt brød til at dele."),
      ],
      commentCount: 4,
      can: ORGANISER,
    }),
    makeEvent(world, {
      id: 503,
      title: "Cykelreparation for begyndere",
      groups: [WORKSHOP],
      startsAt: at(5, 17),
      endsAt: at(5, 19),
      location: "Cykelværkstedet, Nabostræde 12",
      createdBy: kirstine,
      description: "Lær at lappe et dæk og stille bremserne, og kør hjem på din egen cykel.",
    }),
    makeEvent(world, {
      id: 505,
      title: "Klimamøde på Nørrebro",
      groups: [NEIGHBOURS],
      startsAt: at(14, 19),
      location: "Nordlyssalen",
      locationUrl: "https://www.openstreetmap.org/search?query=N%C3%B8rrebro%2C%20K%C3%B8benhavn",
      point: { lat: 55.6935, lng: 12.5425 },
      address: "Nabostræde 40, 2200 København N",
      isPubliclyVisible: true,
      createdBy: eventPerson(world, 7),
      can: { ...VISITOR, rsvp: false, rsvpGoing: false, comment: false },
    }),
    makeEvent(world, {
      id: 504,
      title: "Høstfest",
      groups: [GARDEN],
      startsAt: at(-20, 14),
      endsAt: at(-20, 18),
      location: "Haven",
      commentCount: 7,
    }),
    makeEvent(world, {
      id: 506,
      title: "Cykeltur til Amager",
      groups: [CARGO_BIKES, NEIGHBOURS],
      startsAt: at(14, 10),
      location: "Vi mødes på Langebro",
      isPubliclyVisible: true,
      can: { ...VISITOR, rsvp: false, rsvpGoing: false, comment: false, commentWithAttachment: false },
    }),
    makeEvent(world, {
      id: 507,
      title: "Generalforsamling",
      groups: [GARDEN],
      startsAt: at(21, 19),
      location: "Fælleshuset",
      inviteOnly: true,
      can: { ...VISITOR, rsvp: false, rsvpGoing: false, requestAttendance: true },
    }),
    makeEvent(world, {
      id: 508,
      title: "Planteskolens høstmiddag",
      groups: [GARDEN],
      startsAt: at(12, 18),
      location: "Drivhuset",
      inviteOnly: true,
      capacity: 5,
      createdBy: maja,
      can: { ...ORGANISER, manageAttendance: true },
    }),
    makeEvent(world, {
      id: 509,
      title: "Bestyrelsesmøde",
      groups: [GARDEN],
      startsAt: at(8, 19),
      endsAt: at(8, 21),
      location: "Fælleshuset",
      inviteOnly: true,
      isPrivate: true,
      createdBy: maja,
      can: { ...ORGANISER, manageAttendance: true },
    }),
  ];
}

function sampleRsvps(world: DemoWorld): EventStore["rsvps"] {
  // The order of insertion is the order in which guests and their pictures are shown, and the
  // viewer is put in last. Setting a person a second time would keep the first place and take the
  // later status. For 501 this gives 2, 3, 4, 5, 6 and 1 as going, so 6, and 7 and 8 as
  // interested, so 2.
  const rsvps = (going: number[], interested: number[], viewer?: RsvpStatus): Map<number, RsvpEntry> => {
    const rows = new Map<number, RsvpEntry>();
    for (const user of eventPeople(world, going)) rows.set(user.id, { user, status: "going" });
    for (const user of eventPeople(world, interested)) rows.set(user.id, { user, status: "interested" });
    if (viewer) rows.set(1, { user: demoPerson(world, 1), status: viewer });
    return rows;
  };
  // Six are going to 502, which has 6 places, so recount takes away the viewer's right to come.
  // Events 506, 507 and 509 have no entry and get an empty map at the first recount.
  return new Map([
    [508, rsvps([2, 3], [], "going")],
    [501, rsvps([2, 3, 4, 5, 6], [7, 8], "going")],
    [502, rsvps([2, 3, 4, 5, 6, 8], [7])],
    [503, rsvps([5, 6], [], "interested")],
    [505, rsvps([7], [2, 4])],
    [504, rsvps([2, 3, 4, 6], [5], "going")],
  ]);
}

function sampleRequests(world: DemoWorld): AttendanceRequest[] {
  const ago = (minutes: number) => minutesBefore(world, minutes);
  // Each entry is a person's id, how many minutes ago they asked, and what differs from a plain
  // pending request. Person 7 asked 3000 minutes ago, which is 50 hours, and was declined 1800
  // minutes ago, which is 30, so the decision comes after the question.
  const requests: [number, number, Partial<AttendanceRequest>][] = [
    [
      4,
      1560,
      {
        note: "Jeg tager gerne en salat og to stole med.",
        mitIdVerifiedAt: ago(129_600),
        sharedGroups: { groups: [GARDEN, WORKSHOP], total: 3 },
        can: { message: true },
      },
    ],
    [5, 300, {}],
    [
      6,
      40,
      {
        note: "Må jeg tage min datter med?",
        sharedGroups: { groups: [GARDEN], total: 1 },
        can: { message: true },
      },
    ],
    [
      7,
      3000,
      {
        status: "declined",
        decidedAt: ago(1800),
        responseMessage: "Der er desværre ikke flere pladser ved bordet.",
      },
    ],
  ];
  // Looking up one id gives a list of one person or none, so a request whose person can't be found
  // disappears instead of having no user. The fields are spread last, which turns the request of
  // person 7 from pending to declined and leaves three pending.
  return requests.flatMap(([id, minutes, fields]) =>
    eventPeople(world, [id]).map((user) => ({
      ...makeRequest(world, user, "pending", ago(minutes)),
      ...fields,
    })),
  );
}
