/*
 * Holds `dayAt` against the days around both Danish clock changes.
 */
import { dayAt } from "./times";

// At 22:30 UTC on 23 October it is 00:30 on the 24th in Denmark, so the next day is the 25th.
test.each([
  ["2026-03-27T12:00:00Z", "2026-03-28T16:00:00.000Z"],
  ["2026-03-28T12:00:00Z", "2026-03-29T15:00:00.000Z"],
  ["2026-10-23T22:30:00Z", "2026-10-25T16:00:00.000Z"],
  ["2026-10-23T21:30:00Z", "2026-10-24T15:00:00.000Z"],
])("five in the afternoon of the day after %s in Denmark is %s", (began, instant) => {
  expect(dayAt({ startedAt: Date.parse(began) }, 1, 17)).toBe(instant);
});
