/*
 * Checks which stop comes first when a form can't be saved. The cases start from a form that is
 * good at a fixed moment and spoil parts of it, so a stop follows from the named changes alone.
 */
import { parseInviteEmails } from "@/events/invitees/inviteEmails";
import { type EventFormState, initialForm } from "./formState";
import type { EventSection } from "./sections";
import { type Stop, stopOf } from "./stops";

const now = new Date(2030, 0, 1).getTime();
const GOOD: EventFormState = {
  ...initialForm(),
  title: "Fest",
  startsAt: "2030-07-01T18:00",
  groupIds: [1],
};
/**
 * Several faults at once: mending them one by one in the table shows that title, start and group
 * are asked for in that order.
 */
const ALL_WRONG: Partial<EventFormState> = { title: " ", startsAt: "", groupIds: [], locationUrl: "x" };

test.each<[Partial<EventFormState>, EventSection | undefined, Stop | null]>([
  [{}, undefined, null],
  [ALL_WRONG, undefined, "title"],
  [{ ...ALL_WRONG, title: "Fest" }, undefined, "start"],
  [{ ...ALL_WRONG, title: "Fest", startsAt: GOOD.startsAt }, undefined, "group"],
  [{ locationUrl: "x", endTime: "17:00" }, undefined, "locationUrl"],
  [{ startsAt: "2030-02-30T18:00" }, undefined, "dateUnreadable"],
  [{ endTime: "17:00" }, undefined, "endBeforeStart"],
  [{ startsAt: "2029-07-01T18:00" }, undefined, "startInPast"],
  [{ startsAt: "2029-07-01T18:00" }, "info", null],
  [{ groupIds: [] }, "info", null],
  [ALL_WRONG, "details", null],
  [ALL_WRONG, "groups", "group"],
])("%j in %s stops at %s", (changes, section, stop) => {
  const form = { ...GOOD, ...changes };
  expect(stopOf(form, { section, toldStart: null, invitees: null, now })).toBe(stop);
});

test("a start in the past stops once; another one stops again", () => {
  const past = { ...GOOD, startsAt: "2029-07-01T18:00" };
  const check = (toldStart: string, emails = "") =>
    stopOf(past, { toldStart, invitees: parseInviteEmails(emails), now });
  // Being told excuses this exact start and no other: 17:00 on the same day stops again. The
  // invite list is checked last, so its fault shows once the start has been accepted.
  expect(check(past.startsAt)).toBeNull();
  expect(check("2029-07-01T17:00")).toBe("startInPast");
  expect(check(past.startsAt, "forkert")).toBe("invalid");
});
