/*
 * Checks the pure rules around attending: which area an event shows, who sees hints and attendee
 * lists, how answers change a cached event, and how notes, batches and errors are prepared. One
 * event is read through the demo transport before the tests, and each case derives its own variant
 * from it, so the shared sample is never changed. Fields that a case leaves out keep the sample's
 * values, which means that several expectations also lean on what the demo event contains.
 */
import { createDemo } from "@/demo/createDemo";
import { ApiError } from "@/session/api/ApiError";
import { createApi } from "@/session/api/createApi";
import {
  applyAttendanceState,
  applyDecision,
  attendeesHidden,
  decisionBatches,
  goingIsFull,
  noteToSend,
  requestErrorKind,
  rsvpArea,
  rsvpError,
  showInvitedHint,
  tickedOnScreen,
} from "./attendance";
import type { EventPermissions, EventRecord, OwnAttendanceRequest } from "../records";

let sample: EventRecord;
beforeAll(async () => {
  const { transport } = createDemo({ storeShots: false });
  sample = (await createApi(transport).event(502)).data;
});

/**
 * Permissions are merged apart from the other fields, because a plain spread would replace the
 * whole `can` object. A key passed as undefined still overrides the sample, which is how a case
 * removes a permission.
 */
const event = (changes: Partial<EventRecord>, can: Partial<EventPermissions> = {}): EventRecord => ({
  ...sample,
  ...changes,
  can: { ...sample.can, ...can },
});

const request = (status: OwnAttendanceRequest["status"]): OwnAttendanceRequest => ({
  status,
  note: null,
  responseMessage: null,
  createdAt: "2026-06-01T10:00:00Z",
  decidedAt: null,
});

test("the viewer's own request comes first, then what the event allows", () => {
  const closed = { rsvp: false };
  // Several rows allow more than one area, so they pin the order: a pending request wins although
  // `rsvp` is true, and `requestAttendance` wins over `rsvp`. The "join" row relies on the sample
  // having at least one group, and the last row empties that list to get "none".
  const cases: [EventRecord, string][] = [
    [event({ myAttendanceRequest: request("pending") }, { rsvp: true }), "pending"],
    [event({ myAttendanceRequest: request("declined") }, { requestAttendance: true }), "declined"],
    [event({ inviteOnly: true }, { requestAttendance: true, rsvp: true }), "request"],
    [event({ inviteOnly: true }, { requestAttendance: undefined, rsvp: true }), "rsvp"],
    [event({ inviteOnly: true }, closed), "none"],
    [event({ inviteOnly: undefined }, closed), "join"],
    [event({ groups: [] }, closed), "none"],
  ];
  expect(cases.map(([shown]) => rsvpArea(shown))).toEqual(cases.map(([, area]) => area));
});

test("who is invited is told so until they come; who comes is told to those who do, and to the organisers", () => {
  const answered = (myRsvp: EventRecord["myRsvp"], manageAttendance?: boolean) =>
    event({ inviteOnly: true, myRsvp }, { manageAttendance });
  // "interested" counts as coming, just like "going", so the hint and the hiding both end at the
  // third answer.
  const answers = [null, "not_going", "interested", "going"] as const;
  expect(answers.map((answer) => showInvitedHint(answered(answer)))).toEqual([true, true, false, false]);
  expect(answers.map((answer) => attendeesHidden(answered(answer)))).toEqual([true, true, false, false]);
  expect(attendeesHidden(answered(null, true))).toBe(false);
  expect(attendeesHidden(event({ inviteOnly: false, myRsvp: null }))).toBe(false);
});

test("a full event takes only those who are going already", () => {
  // In order: going already, so a full event doesn't matter; only interested, so there is no room;
  // no answer yet, but there is still room.
  expect([goingIsFull("going", false), goingIsFull("interested", false), goingIsFull(null, true)]).toEqual([
    false,
    true,
    false,
  ]);
});

test("an answer about attending changes what the event offers next", () => {
  const summary = { goingCount: 4, interestedCount: 0, notGoingCount: 0 };
  const asked = event({ inviteOnly: true, myRsvp: null }, { requestAttendance: true, rsvp: false });
  const answer = { rsvpSummary: summary, myRsvp: null };

  // A request in the answer turns `requestAttendance` off; with neither a request nor an answer
  // left, it is turned on again. That is why the withdrawn event below equals the first one apart
  // from the request and the summary.
  const pending = applyAttendanceState(asked, { ...answer, myAttendanceRequest: request("pending") });
  expect(pending && rsvpArea(pending)).toBe("pending");
  const withdrawn = applyAttendanceState(pending, { ...answer, myAttendanceRequest: null });
  expect(withdrawn && rsvpArea(withdrawn)).toBe("request");
  expect(withdrawn).toEqual({ ...asked, myAttendanceRequest: null, rsvpSummary: summary });

  // The approved and declined counts are for the caller; only the summary and the number of
  // pending requests reach the event.
  const decided = { approved: 2, declined: 0, rsvpSummary: summary, pendingRequestCount: 1 };
  expect(applyDecision(asked, decided)).toEqual({ ...asked, rsvpSummary: summary, pendingRequestCount: 1 });
  expect([
    applyAttendanceState(undefined, { ...answer, myAttendanceRequest: null }),
    applyDecision(undefined, decided),
  ]).toEqual([undefined, undefined]);
});

test("notes and decisions keep to the server's limits", () => {
  // Blank text becomes null instead of an empty note, spaces inside the text are kept, and 501
  // characters are cut to 500.
  expect([noteToSend(" \n "), noteToSend(" Hej  alle "), noteToSend("x".repeat(501))?.length]).toEqual([
    null,
    "Hej  alle",
    500,
  ]);
  // 401 / 200 rounds up to 3 batches, with ids 0 to 199, 200 to 399 and 400 alone.
  const ids = Array.from({ length: 401 }, (_, id) => id);
  expect(decisionBatches(ids).map((batch) => batch.length)).toEqual([200, 200, 1]);
  expect(decisionBatches(ids).flat()).toEqual(ids);
  expect(decisionBatches([])).toEqual([]);
  // The result follows the rows, not the set: 7 comes before 5, 3 isn't ticked, and 9 is ticked
  // but no longer listed.
  const rows = [7, 3, 5].map((id) => ({ user: { id } }));
  expect(tickedOnScreen(rows, new Set([5, 7, 9]))).toEqual([7, 5]);
});

test("a failure is told by the server's code for it", () => {
  // The status is 409 for each of these, so only the code in the body can tell them apart. An
  // unknown code, an error without a body and a value that is no ApiError get the general text.
  const failure = (code: string) => new ApiError(409, { error: { code, message: "" } });
  const failures = [failure("eventAtCapacity"), failure("membershipRequired"), failure("approvalRequired")];
  expect(
    [...failures, failure("other"), new ApiError(0, null), null].map((error) => rsvpError(error, "da")),
  ).toEqual([
    "Begivenheden er fuldt booket.",
    "Du skal være medlem af en af grupperne for at tilmelde dig.",
    "Begivenheden er efter invitation. Du kan anmode om at deltage.",
    ...Array<string>(3).fill("Noget gik galt. Prøv igen."),
  ]);
  // A 403 counts as a conflict like a 409; a missing status is a plain failure.
  expect([409, 403, 0, 500, undefined].map(requestErrorKind)).toEqual([
    "conflict",
    "conflict",
    "failed",
    "failed",
    "failed",
  ]);
});
