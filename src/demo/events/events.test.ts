/*
 * Sends requests to a whole demo and checks both the answers and what later reads show, so the
 * routes, the store and the recounting are tested together. The expected figures come from the
 * sample events and their stored answers, and change when those do. Within a test the requests
 * build on one another, so their order matters.
 */
import type { EventRecord, RsvpRow } from "@/events/records";
import { dataOf } from "../answers";
import type { DemoRequest } from "../area";
import { createDemo } from "../createDemo";

let demo: ReturnType<typeof createDemo>;

// A new demo for each test keeps changes from reaching the next one. The fixed clock gives the
// samples, which are placed in days from the start, the same dates in each run.
beforeEach(() => {
  demo = createDemo({ storeShots: false, now: () => Date.parse("2026-10-12T12:00:00Z") });
});

const ask = (method: string, path: string, body?: DemoRequest["body"]) => demo.handle({ method, path, body });
const get = <Data>(path: string, query?: DemoRequest["query"]) =>
  dataOf<Data>(demo.handle({ method: "GET", path, query }));
const ids = (rows: { id: number }[] | null) => rows?.map(({ id }) => id);
const event = (id: number) => get<EventRecord>(`/events/${id}`);

// Coming events are expected by start and not by id: 501 is on day 3, 503 on day 5, 509 on day 8
// and so on to 507 on day 21. Event 504 lies 20 days back and so appears only among the past ones.
test.each([
  [{}, [501, 503, 509, 502, 508, 506, 505, 507]],
  [{ past: "true" }, [504]],
  [{ attending: "me" }, [501, 503, 509, 502, 508]],
  [{ group: "cykelvaerkstedet" }, [503]],
])("the events for %j", (query, expected) => {
  expect(ids(get("/events", query))).toEqual(expected);
});

test("a full event takes no more guests, but interest", () => {
  expect(ask("PUT", "/events/502/rsvp", { status: "going" })).toMatchObject({
    status: 409,
    body: { error: { code: "eventAtCapacity", message: "Begivenheden er fuldt booket." } },
  });
  // Person 7 was interested already, so the viewer makes 2, while the 6 guests stay as they were.
  ask("PUT", "/events/502/rsvp", { status: "interested" });
  expect(event(502)).toMatchObject({
    myRsvp: "interested",
    rsvpSummary: { goingCount: 6, interestedCount: 2 },
  });
});

const decide = (decision: string, userIds: number[], message?: string) =>
  ask("POST", "/events/508/attendance-requests/decisions", { decision, userIds, message });

test("organisers approve as many as there are places, and decline guests too", () => {
  // Event 508 has 5 places and 3 guests. Three more would make 6, so nothing changes, and then two
  // fit and leave the request of person 6 pending.
  expect(decide("approve", [4, 5, 6]).status).toBe(409);
  expect(decide("approve", [4, 5])).toMatchObject({
    body: { data: { approved: 2, rsvpSummary: { goingCount: 5 }, pendingRequestCount: 1 } },
  });
  // Person 3 is coming and never asked. Declining frees the place, which takes the count from 5 to
  // 4, and leaves a declined request behind the one of person 7.
  decide("decline", [3], "Næste gang!");
  expect(event(508)?.rsvpSummary.goingCount).toBe(4);
  expect(get("/events/508/attendance-requests", { status: "declined" })).toMatchObject([
    { user: { id: 7 } },
    { user: { id: 3 }, responseMessage: "Næste gang!" },
  ]);
  // The rows keep the order of the stored answers: 2, 3 and 1 from the sample, without 3, and then
  // the two approved.
  expect(get<RsvpRow[]>("/events/508/rsvps", { status: "going" })?.map(({ user }) => user.id)).toEqual([
    2, 1, 4, 5,
  ]);
});

test("a new event keeps all that its form sent, under an id of its own", () => {
  const body = {
    title: "Loppemarked",
    description: "Kom forbi.\n\nTag kaffe med.",
    startsAt: "2026-11-01T10:00:00.000Z",
    point: { lat: 55.69, lng: 12.55 },
    address: "Nabostræde 1",
    hostGroupId: 72,
    groupIds: [71],
    inviteOnly: true,
  };
  const create = () => dataOf<EventRecord>({ ...ask("POST", "/events", body), status: 200 });
  expect(create()).toMatchObject({
    id: 609,
    point: body.point,
    address: body.address,
    descriptionBlocks: [{ type: "paragraph" }, { type: "paragraph" }],
    hostGroup: { slug: "cykelvaerkstedet", imageUrl: null },
    createdBy: { id: 1 },
    can: { edit: true, manageAttendance: true },
  });
  // After one creation and this deletion there are 9 events again, as at the start. An id worked
  // out from the length of the list would be 609 a second time.
  ask("DELETE", "/events/504");
  expect(create()?.id).toBe(610);
  // Guests, invitations and the discussion of a deleted event must not come to another.
  ask("DELETE", "/events/610");
  expect(create()?.id).toBe(611);
  expect(ask("POST", "/events", { ...body, groupIds: [] }).status).toBe(422);
});

test("invitations, attendance requests and hidden events", () => {
  // Three were invited before. The first address stays with its status attending, the second is
  // new, and the other two drop out.
  expect(
    ask("PUT", "/events/509/invitees", { emails: ["lone@kavro.example", "ny@kavro.example"] }),
  ).toMatchObject({
    body: { data: { added: 1, removed: 2, counts: { total: 2, attending: 1, notResponded: 1 } } },
  });
  ask("PUT", "/events/507/attendance-request", { note: "Må jeg?" });
  expect(event(507)).toMatchObject({
    myAttendanceRequest: { note: "Må jeg?" },
    can: { requestAttendance: false },
  });
  ask("DELETE", "/events/507/attendance-request");
  expect(event(507)).toMatchObject({ myAttendanceRequest: null, can: { requestAttendance: true } });
  expect(ask("GET", "/events/590").status).toBe(404);
  expect(get("/events/590/host-groups")).toMatchObject([{ slug: "lastcykellauget" }]);
});
