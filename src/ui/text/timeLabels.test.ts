/*
 * Checks the labels against a fixed now, a Monday at 14.05, and the lengths of films and sounds.
 */
import { formatDuration, listTime, separatorLabel, timeAgo, updatedTime } from "./timeLabels";

// Without a zone, an instant is one of the machine's own zone, whichever that is.
const NOW = Date.parse("2026-03-02T14:05:00");

test.each([
  ["2026-03-02T09:07:00", "I dag 09.07", "09.07", "09.07", "4t"],
  ["2026-03-01T23:59:00", "I går 23.59", "I går", "1. mar. 23.59", "14t"],
  ["2026-02-24T08:00:00", "Tirsdag 08.00", "tir.", "24. feb. 08.00", "6d"],
  ["2026-02-20T08:00:00", "20. feb. 08.00", "20. feb.", "20. feb. 08.00", "1u"],
  ["2025-12-24T18:00:00", "24. dec. 2025 18.00", "24. dec. 2025", "24. dec. 2025 18.00", "24. dec. 2025"],
  // A phone's clock that is behind the server's.
  ["2026-03-03T00:10:00", "Tirsdag 00.10", "tir.", "3. mar. 00.10", "nu"],
  ["snart", "", "", "", ""],
])("%s", (instant, separator, list, updated, ago) => {
  expect([
    separatorLabel(instant, "da", NOW),
    listTime(instant, "da", NOW),
    updatedTime(instant, "da", NOW),
    timeAgo(instant, "da", NOW),
  ]).toEqual([separator, list, updated, ago]);
});

// Where the clocks go forward between these two noons, only 23 hours part them, but one midnight
// still does.
test("a day of 23 hours is a day", () => {
  expect(separatorLabel("2026-03-28T12:00:00", "en", Date.parse("2026-03-29T12:00:00"))).toBe(
    "Yesterday 12:00",
  );
});

test.each([
  [65, "1:05"],
  [3725, "1:02:05"],
  [-4, "0:00"],
  [null, ""],
  [Infinity, ""],
])("%s seconds last %j", (seconds, text) => expect(formatDuration(seconds)).toBe(text));
