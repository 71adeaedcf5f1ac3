/*
 * Checks the calculations behind picking an event's times: instants to local times and back, ends
 * split and put together again, and the grid, months and minutes offered. Cases that depend on a
 * time zone run inside `inTimeZone`, which sets the zone and restores it afterwards; the others
 * give the same result in whatever zone the machine has.
 */
import { minuteChoices, monthGrid, shiftMonth } from "./choices";
import { composeEnd, splitEnd } from "./eventEnd";
import { endBeforeStart, localToIso, startsInPast, toLocalDatetime } from "./localTimes";
import { inTimeZone } from "./testing/inTimeZone";

// Copenhagen's October rows stop on either side of the hour from 02:00 that the clocks run through
// twice. A time within it stands for two instants, so the way back couldn't be certain.
test.each([
  ["Europe/Copenhagen", "2026-07-01T16:30:00Z", "2026-07-01T18:30"],
  ["Europe/Copenhagen", "2026-12-31T23:30:00Z", "2027-01-01T00:30"],
  ["America/Nuuk", "2026-07-01T16:30:00Z", "2026-07-01T15:30"],
  ["America/Nuuk", "2027-01-01T01:30:00Z", "2026-12-31T23:30"],
  ["Pacific/Auckland", "2026-07-01T16:30:00Z", "2026-07-02T04:30"],
  // Both sides of both changes of the clocks.
  ["Europe/Copenhagen", "2026-03-29T00:59:00Z", "2026-03-29T01:59"],
  ["Europe/Copenhagen", "2026-03-29T01:00:00Z", "2026-03-29T03:00"],
  ["Europe/Copenhagen", "2026-10-24T23:59:00Z", "2026-10-25T01:59"],
  ["Europe/Copenhagen", "2026-10-25T02:00:00Z", "2026-10-25T03:00"],
  ["America/Nuuk", "2026-03-29T00:59:00Z", "2026-03-28T22:59"],
  ["America/Nuuk", "2026-03-29T01:00:00Z", "2026-03-29T00:00"],
])("in %s, %s is %s on the clock, and back", (zone, instant, local) => {
  inTimeZone(zone, () => {
    expect(toLocalDatetime(instant)).toBe(local);
    // The rows leave out milliseconds, which `toISOString` writes, so the expected instant goes
    // through `Date` as well.
    expect(localToIso(local)).toBe(new Date(instant).toISOString());
  });
});

// `Date` rolls impossible days over: 29 February 2026 becomes 1 March, and 1 is not 29, so the
// result is null. An hour 24 lands on the 21st in the same way. Seconds or a "Z" already fail the
// pattern.
test.each([
  ["2026-02-29T10:00", null],
  ["2028-02-29T10:00", "2028-02-29T09:00:00.000Z"],
  ["2026-02-32T10:00", null],
  ["2026-02-20T24:00", null],
  ["2026-02-20T10:00:00", null],
  ["2026-02-20T10:00Z", null],
  ["", null],
])("the picked time %p is the instant %p", (local, instant) => {
  inTimeZone("Europe/Copenhagen", () => expect(localToIso(local)).toBe(instant));
});

// Nuuk's clocks go from 22:59 on the 28th straight to 00:00 on the 29th. `Date` moves 23:30 on to
// 00:30, whose day no longer matches.
test("an hour that the clocks skip over midnight isn't on its day", () => {
  inTimeZone("America/Nuuk", () => expect(localToIso("2026-03-28T23:30")).toBeNull());
});

test.each([null, undefined, "", "i morgen"])("%p is no time", (instant) => {
  expect(toLocalDatetime(instant)).toBe("");
});

const NO_END = { endOtherDay: false, endTime: "", endsAt: "" };

// Each row is read both ways: the end is split, then composed back to the same text. In the last
// row the start is empty, so its day differs from the end's and the end is kept whole in `endsAt`.
test.each([
  ["2026-05-01T18:00", "", NO_END],
  ["2026-05-01T18:00", "2026-05-01T20:30", { ...NO_END, endTime: "20:30" }],
  [
    "2026-05-01T22:00",
    "2026-05-02T01:00",
    { endOtherDay: true, endTime: "01:00", endsAt: "2026-05-02T01:00" },
  ],
  ["", "2026-05-02T01:00", { endOtherDay: true, endTime: "01:00", endsAt: "2026-05-02T01:00" }],
])("of an event from %p to %p the end is picked as %j", (start, end, picked) => {
  expect(splitEnd(start, end)).toEqual(picked);
  expect(composeEnd(start, picked)).toBe(end);
});

test("an end needs a start, and is compared with it", () => {
  expect(composeEnd("", { ...NO_END, endTime: "18:30" })).toBe("");
  expect(endBeforeStart("2026-05-01T18:00", "2026-05-01T17:59")).toBe(true);
  expect(endBeforeStart("2026-05-01T18:00", "2026-05-01T18:00")).toBe(false);
  // An empty text parses to NaN, and comparisons with NaN are false, so a missing time never
  // counts as too early.
  expect(endBeforeStart("2026-05-01T18:00", "")).toBe(false);
  expect(endBeforeStart("", "2026-05-01T18:00")).toBe(false);
  // Month 4 is May, as `Date` counts from 0. Both this and the picked text are read as local time.
  const start = new Date(2026, 4, 1, 18).getTime();
  expect(startsInPast("2026-05-01T18:00", start)).toBe(false);
  expect(startsInPast("2026-05-01T18:00", start + 1)).toBe(true);
  expect(startsInPast("")).toBe(false);
});

// The columns are year, month, blank cells before the first, and days. March 2026 has 6 blanks, so
// its last day stands at index 6 + 31 - 1 = 36.
test.each([
  // Begins on a Sunday.
  [2026, 3, 6, 31],
  // Begins on a Monday, and fills its weeks.
  [2027, 2, 0, 28],
  [2028, 2, 1, 29],
])("the weeks of %i-%i", (year, month, blank, days) => {
  const weeks = monthGrid(year, month);
  const cells = weeks.flat();
  expect(weeks.every((week) => week.length === 7)).toBe(true);
  expect(cells.indexOf(`${year}-0${month}-01`)).toBe(blank);
  expect(cells.lastIndexOf(`${year}-0${month}-${days}`)).toBe(blank + days - 1);
  expect(cells.filter(Boolean)).toHaveLength(days);
  // Fewer than seven cells left over means that no wholly empty week follows the last day.
  expect(cells.length - blank - days).toBeLessThan(7);
});

test("months and minutes to choose from", () => {
  expect(shiftMonth(2026, 1, -1)).toEqual({ year: 2025, month: 12 });
  expect(shiftMonth(2026, 12, 1)).toEqual({ year: 2027, month: 1 });
  expect(minuteChoices(null)).toHaveLength(12);
  expect(minuteChoices(30)).toHaveLength(12);
  // A minute that isn't a multiple of five is sorted in between the others.
  expect(minuteChoices(7).slice(0, 4)).toEqual([0, 5, 7, 10]);
});
