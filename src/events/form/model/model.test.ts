/*
 * Checks the form's model without drawing anything: links and drafts that fill a form in, the
 * fields sent for a new event, the patch sent for a saved one, and the rules for publicity,
 * problems and group choices. The cases about saving go the way a save goes: `composeEnd` and
 * `localToIso` make the times, `publicity` works out the switch from the form and the groups,
 * `fieldsOf` builds the body, and `patchOf` keeps what differs from the event. They share a few
 * groups and one untouched new form as their starting point.
 */
import type { EventRecord } from "@/events/records";
import { composeEnd } from "@/events/times/eventEnd";
import { localToIso } from "@/events/times/localTimes";
import { inTimeZone } from "@/events/times/testing/inTimeZone";
import { CLOSED, event, group, LINKED, OPEN } from "../testing/records";
import { fieldsOf } from "./body";
import { formDiffers } from "./differences";
import { draftJson, withDraft } from "./drafts";
import { type EventFormState, initialForm, newFaqKey } from "./formState";
import { organizerChoices, signupCandidates } from "./groupChoices";
import { draftOf, groupIdParam } from "./linkDraft";
import { patchOf } from "./patch";
import { isLocationUrl, problems } from "./problems";
import { asOffered, type GroupsStatus, type OwnGroup, publicity } from "./publicity";
import { type EventSection, isSection } from "./sections";

/**
 * Stands for the user's own groups unless a test passes others. An id outside the list, such as 4
 * or 99, counts as unknown in `publicityOf`.
 */
const GROUPS = [OPEN, LINKED, CLOSED];
const NEW = initialForm();

/**
 * Builds the body of a save from a form. The event has to go along for a saved one: without it, an
 * untouched switch would follow the groups alone and not the flags that the event is saved with.
 */
function sent(form: EventFormState, status: GroupsStatus = "ready", editEvent?: EventRecord) {
  const end = composeEnd(form.startsAt, form);
  // A start that can't be read becomes an empty text, so tests of other fields need not set one. A
  // missing end stays null.
  const times = { startsAt: localToIso(form.startsAt) ?? "", endsAt: end ? localToIso(end) : null };
  return fieldsOf(form, publicity(form, GROUPS, status, editEvent), times);
}

/** What a save sends of an event after some changes to its form. */
function patched(
  editEvent: EventRecord,
  changes: Partial<EventFormState>,
  section: EventSection = "info",
  status: GroupsStatus = "ready",
) {
  // The changes go on top of the form that the event itself fills in, so whatever they don't name
  // counts as untouched.
  const form = { ...initialForm({ editEvent }), ...changes };
  const shown = publicity(form, GROUPS, status, editEvent);
  return patchOf(sent(form, status, editEvent), form, shown, editEvent, GROUPS, section);
}

test("a link fills in what it has", () => {
  const read = (link: string) => {
    // `URLSearchParams` reads a plus as a space, so the title arrives as " Fest " and is expected
    // back trimmed.
    const query = new URLSearchParams(link);
    return [draftOf((name) => query.get(name)), groupIdParam(query.get("gruppe"))];
  };
  expect(read("titel=+Fest+&start=2026-07-01T16:00:00Z&gruppe=12")).toEqual([
    { title: "Fest", startsAt: "2026-07-01T16:00:00Z" },
    12,
  ]);
  // A title of nothing but a space leaves nothing to fill in, and the draft is then undefined
  // rather than an empty object.
  expect(read("titel=+")).toEqual([undefined, undefined]);
  expect(["0", "-3", "1.5", "abc", ""].map(groupIdParam)).toEqual(Array(5).fill(undefined));
});

// The zones lie both west and east of Greenwich and on both halves of the globe, so their clocks
// change on different dates and one instant can fall on different days.
test.each(["Europe/Copenhagen", "America/Nuuk", "Pacific/Auckland"])(
  "in %s, an event that nobody has changed has nothing to save",
  (zone) => {
    // The later events hold what a form can't give back exactly. The 30 seconds are lost in the
    // form, so `sameTime` compares by the local minute, and "Hund? " loses its space, so `patchOf`
    // tidies the saved FAQ before it compares.
    const events = [
      event(),
      event({
        startsAt: "2026-07-01T18:00:30+02:00",
        endsAt: null,
        point: null,
        address: null,
        faq: [{ question: "Hund? ", answer: "Ja\n", answerHtml: null, answerBlocks: null }],
      }),
      // The second of two equal hours, in Denmark and in New Zealand.
      event({ startsAt: "2026-10-25T01:30:00Z", endsAt: "2026-10-26T10:00:00Z" }),
      event({ startsAt: "2026-04-04T14:30:00Z", openSignup: true, isPublic: true, inviteOnly: true }),
    ];
    inTimeZone(zone, () => {
      for (const one of events) {
        for (const section of ["info", "details", "groups"] as const) {
          expect(patched(one, {}, section)).toEqual({});
          // `publicOn` is false while the groups load, and the patch must not take that for a
          // switch that was turned off.
          expect(patched(one, {}, section, "loading")).toEqual({});
        }
      }
      // An emptied end time is a change of its own and is sent as null, not left out. The expected
      // start is built inside the callback because `new Date` with separate parts reads the local
      // zone; month 6 is July.
      expect(patched(event(), { startsAt: "2026-07-01T10:00", endTime: "" })).toEqual({
        startsAt: new Date(2026, 6, 1, 10).toISOString(),
        endsAt: null,
      });
    });
  },
);

test("each part of an event sends its own changes alone", () => {
  // These changes touch all three sections at once, and each call below may let through its own
  // alone. The blank second FAQ item is there to be dropped, and the first one to be trimmed.
  const changes: Partial<EventFormState> = {
    title: "Suppe",
    description: { text: "Kom", mentions: [] },
    faq: [
      { key: "a", question: " Hund? ", answer: { text: "Nej\n", mentions: [] } },
      { key: "b", question: " ", answer: { text: "", mentions: [] } },
    ],
    point: null,
    address: null,
    requestQuestion: " Hvem er du? ",
    groupIds: [CLOSED.id],
  };
  expect(patched(event(), changes, "details")).toEqual({
    description: "Kom",
    faq: [{ question: "Hund?", answer: "Nej" }],
  });
  // Nobody touched the switch, but the closed group takes `publicOn` from true to false, so both
  // flags have to travel with the group ids. That is why the flags belong to this section as well
  // as to "info".
  expect(patched(event(), changes, "groups")).toEqual({
    groupIds: [CLOSED.id],
    isPublic: false,
    isPrivate: true,
  });
  // An open group leaves the event as visible as it was, so neither flag is sent.
  expect(patched(event(), { ...changes, groupIds: [OPEN.id] })).toEqual({
    title: "Suppe",
    point: null,
    address: null,
    requestQuestion: "Hvem er du?",
  });
});

test("one switch sets both flags of the server, and nothing while the groups aren't known", () => {
  // `event()` has neither flag set and is seen outside through its public group alone. Turning the
  // switch off therefore depends on `isPrivate`, as `isPublic` is false already.
  expect(patched(event(), { isPublic: false })).toEqual({ isPublic: false, isPrivate: true });
  // The public group already shows the event, so `publicOn` equals `wasOn` and no flag is needed.
  expect(patched(event(), { isPublic: true })).toEqual({});
  const linked = event({ groups: [{ id: LINKED.id, slug: "b", name: "B" }] });
  expect(patched(linked, { isPublic: true })).toEqual({ isPublic: true, isPrivate: false });
  // Open sign-up asks for more than being seen through a group: `isPublic` itself must be set,
  // even though the switch was on before.
  expect(patched(event(), { openSignup: true, signupGroupId: OPEN.id })).toEqual({
    isPublic: true,
    isPrivate: false,
    openSignup: true,
    signupGroupId: OPEN.id,
  });
  // The same rule applies with an untouched form: an event saved with open sign-up but without the
  // flag gets it with the next save.
  expect(patched(event({ openSignup: true }), {})).toEqual({ isPublic: true, isPrivate: false });
  // The touched switch and the sign-up rule would both send flags here, but `locked` keeps the
  // whole visibility patch out.
  expect(patched(event({ openSignup: true }), { isPublic: false, title: "Ny" }, "info", "loading")).toEqual({
    title: "Ny",
  });
});

// Each row gives the chosen groups, the status, the key of the helper text, and whether the switch
// is on and sign-up is offered. One unknown group keeps the form from ruling anything out: of
// `CLOSED` and 4 just one id is found, so `everyKnown` and `signupBlocked` are false and the text
// says "if allowed". One public group is enough to turn the switch on, whatever the others are.
test.each<[number[], GroupsStatus, string, boolean, boolean]>([
  [[OPEN.id], "ready", "visibleToEveryone", true, true],
  [[LINKED.id], "ready", "visibleByLink", false, false],
  [[CLOSED.id], "ready", "groupDisallowsPublic", false, false],
  [[CLOSED.id, group(4, {}).id], "ready", "visibleByLinkIfAllowed", false, false],
  [[CLOSED.id, OPEN.id, 99], "ready", "visibleToEveryone", true, true],
  [[], "ready", "visibleByLinkIfAllowed", false, false],
  [[OPEN.id], "loading", "groupsLoading", false, false],
  [[OPEN.id], "unreadable", "groupsUnreadable", false, false],
])("a new event in the groups %j (%s) says %s", (groupIds, status, helper, publicOn, signupOffered) => {
  const form = { ...NEW, groupIds };
  expect(publicity(form, GROUPS, status)).toMatchObject({
    helper,
    publicOn,
    signupOffered,
    locked: status !== "ready",
  });
});

test("two groups that both keep to themselves, and a user who wants it public all the same", () => {
  // Group 4 is passed in as known this time, so both ids are found, neither group allows public
  // posts, and sign-up is blocked. The user's own choice still decides the switch.
  const form = { groupIds: [CLOSED.id, 4], isPublic: true };
  expect(publicity(form, [CLOSED, group(4, {})], "ready")).toMatchObject({
    helper: "groupsDisallowPublic",
    publicOn: true,
    signupOffered: false,
  });
});

// Just the fields named in the last object of a row are checked. In a public group an untouched
// event goes out with both flags false, since the group shows it already; open sign-up is what
// makes `isPublic` true there. While the groups load, even a form that says public is sent as
// private and without sign-up.
test.each<[Partial<EventFormState>, GroupsStatus, object]>([
  [{ groupIds: [OPEN.id] }, "ready", { isPublic: false, isPrivate: false }],
  [
    { groupIds: [OPEN.id], openSignup: true },
    "ready",
    { isPublic: true, isPrivate: false, openSignup: true },
  ],
  [{ groupIds: [LINKED.id] }, "ready", { isPublic: false, isPrivate: true }],
  [{ groupIds: [LINKED.id], isPublic: true }, "ready", { isPublic: true, isPrivate: false }],
  [
    { groupIds: [OPEN.id], isPublic: true, openSignup: true, signupGroupId: OPEN.id },
    "loading",
    { isPublic: false, isPrivate: true, openSignup: false, signupGroupId: null },
  ],
  [
    { groupIds: [OPEN.id], openSignup: true, signupGroupId: 2, hostGroupId: 2 },
    "ready",
    { signupGroupId: null, hostGroupId: null },
  ],
  [{ capacity: "007" }, "ready", { capacity: 7 }],
  [{ capacity: "" }, "ready", { capacity: null, location: null, description: null }],
  [{ inviteOnly: true, requestQuestion: " Hvem? " }, "ready", { inviteOnly: true, requestQuestion: "Hvem?" }],
])("a new event with %j (%s)", (changes, status, fields) => {
  expect(sent({ ...NEW, ...changes }, status)).toMatchObject(fields);
});

test("a sign-up that the form no longer offers isn't sent", () => {
  const form: EventFormState = { ...NEW, groupIds: [CLOSED.id], isPublic: true, openSignup: true };
  const shown = publicity(form, GROUPS, "ready");
  expect(asOffered(form, shown).openSignup).toBe(false);
  // Where sign-up is offered, the very same object comes back and not a copy, which is what `toBe`
  // checks.
  expect(asOffered(form, { ...shown, signupOffered: true })).toBe(form);
  // The group has changed its rules since: a save of something else leaves the event's sign-up alone.
  expect(asOffered(form, shown, event({ openSignup: true })).openSignup).toBe(true);
});

test("a new event doesn't send what it has no use for", () => {
  const fields = sent({ ...NEW, requestQuestion: "Hvem?", address: "Nabostræde 1" });
  // These are the four fields that `whole` fills with null for an old event. In the body of a new
  // one they are absent, which is not the same as null.
  for (const field of ["point", "address", "coverUploadId", "requestQuestion"]) {
    expect(fields).not.toHaveProperty(field);
  }
});

test("only what the user sees makes two forms differ", () => {
  const form = initialForm({
    editEvent: event({ groups: event().groups.concat({ id: 2, slug: "b", name: "B" }) }),
  });
  // Each of these says the same thing in another way: an end with its date written out, ids in
  // another order, a copied point, new keys for the same questions. The forms have to be compared
  // by content and not by identity.
  const same: Partial<EventFormState>[] = [
    { endOtherDay: true, endsAt: composeEnd(form.startsAt, form) },
    { groupIds: [2, 1] },
    { point: form.point && { ...form.point } },
    { faq: form.faq.map((item) => ({ ...item, key: newFaqKey() })) },
    // As a formatted field holds it.
    { description: { text: "Kom **sulten**, @[12].", mentions: [], labels: [{ id: 12, name: "Ida Berg" }] } },
  ];
  // A touched switch counts as a difference, since `formDiffers` isn't given the groups that would
  // tell what it comes to.
  const different: Partial<EventFormState>[] = [
    { endTime: "23:00" },
    { groupIds: [1] },
    { isPublic: true },
    { inviteEmails: "ida@kavro.example" },
    { faq: [] },
  ];
  for (const changes of same) expect(formDiffers(form, { ...form, ...changes })).toBe(false);
  for (const changes of different) expect(formDiffers(form, { ...form, ...changes })).toBe(true);
});

test("a draft gives back the whole form but those invited, and nothing that the form can't hold", () => {
  const form = initialForm({ editEvent: event() });
  // The addresses go in here but are missing from the form expected below, so they have to be gone
  // by the end of the round trip.
  const draft = JSON.parse(draftJson({ ...form, inviteEmails: "ida@kavro.example" }));
  expect(withDraft(NEW, draft)).toEqual(form);
  // One bad piece costs its whole field: "2" is no number, the question has no answer and the
  // point is empty, so all three fall back to what `NEW` holds. A field that the form doesn't know
  // is dropped.
  const old = { title: "Fest", groupIds: [1, "2"], faq: [{ question: "Hund?" }], point: {}, colour: "blå" };
  expect(withDraft(NEW, old)).toEqual({ ...NEW, title: "Fest" });
});

test("what is missing or wrong, where it is asked for", () => {
  // An end time without another day falls on the day of the start, so 01:00 comes before 18:00.
  const form = { ...NEW, startsAt: "2026-07-01T18:00", endTime: "01:00", locationUrl: "kavro.example" };
  // These three are reported whatever the section. It is `stopOf` that passes over those that
  // don't concern the section being saved.
  const always = { title: true, start: false, group: true };
  expect(problems(form)).toEqual({ ...always, endBeforeStart: true, locationUrl: true });
  expect(problems(form, "details")).toEqual({ ...always, endBeforeStart: false, locationUrl: false });
  const good = ["", " ", "https://kavro.example", " HTTP://x?y#z "];
  const bad = ["kavro.example", "ftp://a", "https://", "https:///a", "https://a b", "javascript:alert(1)"];
  expect(good.filter(isLocationUrl)).toEqual(good);
  expect(bad.filter(isLocationUrl)).toEqual([]);
  expect(["info", "details", "groups", "toString", undefined].map(isSection)).toEqual([
    true,
    true,
    true,
    false,
    false,
  ]);
});

test("the groups that people who sign up may join", () => {
  const form = { groupIds: [LINKED.id, 99, OPEN.id, 98] };
  // Group 99 isn't among the user's groups, so its name and way of joining come from the saved
  // event. Nothing is known of 98: it is still listed, without a name and as one that is joined by
  // request. The order is that of `groupIds`.
  const signupGroup = { id: 99, slug: "c", name: "Andre", joinsAsRequest: false };
  const saved = event({ signupGroup, groups: [signupGroup] });
  expect(signupCandidates(form, [OPEN, LINKED], saved)).toEqual([
    { id: LINKED.id, name: LINKED.name, joinsAsRequest: true },
    { id: 99, name: "Andre", joinsAsRequest: false },
    { id: OPEN.id, name: OPEN.name, joinsAsRequest: false },
    { id: 98, name: "", joinsAsRequest: true },
  ]);
});

test("only who runs a group puts it up as the organiser, or takes it away", () => {
  const run = group(5, { viewerMembership: { status: "active", role: "admin", suspendedUntil: null } });
  const choices = (groupIds: number[], hostGroupId: number | null, groups: OwnGroup[] = [OPEN, run]) =>
    organizerChoices({ groupIds, hostGroupId }, groups);
  // Without a chosen group that the user runs there is nothing to choose, and the answer is null.
  expect(choices([OPEN.id], null)).toBeNull();
  expect(choices([OPEN.id, run.id], null)).toEqual({ adminOf: [run], locked: false, shown: null });
  expect(choices([run.id], run.id)).toEqual({ adminOf: [run], locked: false, shown: run.id });
  // The user runs the organiser group, but the event isn't shown in it, so it doesn't count.
  expect(choices([OPEN.id], run.id)).toBeNull();
  // An organiser that isn't one of the user's groups stays shown but is locked, even though the
  // user runs another group of the event.
  expect(choices([run.id], 99)).toEqual({ adminOf: [run], locked: true, shown: 99 });
});
