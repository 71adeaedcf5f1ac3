/*
 * Pins down the texts and the past test of an event, with fixed instants in UTC and expected
 * values in Danish time. The cases cover the borders where mistakes would show: midnight, a change
 * of month, unreadable instants, zero and one. Where several languages are compared, the expected
 * values stand in the order of `LOCALES`: Danish, English, Greenlandic.
 */
import { LOCALES } from "@/ui/text/locales";
import { answersLine, countsLine, eventWhen, isPast, monthBadge, withWholeTimes } from "./eventLabels";

// Summer time adds two hours, so 17:00Z is 19.00; in January it is one, so 23:30Z on the 31st is
// 00.30 on 1 February. An unreadable end is dropped, while an unreadable start empties the whole
// text.
test.each([
  ["on one day", "2026-06-05T17:00:00Z", "2026-06-05T20:00:00Z", "fredag d. 5. juni 2026 kl. 19.00 – 22.00"],
  [
    "past midnight",
    "2026-06-05T20:00:00Z",
    "2026-06-05T23:00:00Z",
    "fredag d. 5. juni 2026 kl. 22.00 – lørdag d. 6. juni 2026 kl. 01.00",
  ],
  ["without an end", "2026-01-31T23:30:00Z", null, "søndag d. 1. februar 2026 kl. 00.30"],
  ["with an end that can't be read", "2026-06-05T17:00:00Z", "sent", "fredag d. 5. juni 2026 kl. 19.00"],
  ["at no time that can be read", "snart", null, ""],
])("an event %s", (_, startsAt, endsAt, expected) => expect(eventWhen(startsAt, endsAt)).toBe(expected));

// The underscores make the no-break spaces visible in the expected text.
test("a line ends before a time or after its dash, and nowhere else in it", () => {
  const nights = eventWhen("2026-06-05T20:00:00Z", "2026-06-05T23:00:00Z");
  expect(withWholeTimes(nights).replaceAll("\u00a0", "_")).toBe(
    "fredag d. 5. juni 2026 kl._22.00_– lørdag d. 6. juni 2026 kl._01.00",
  );
  // The space after the dash stays ordinary although a time follows it; that is where the line may
  // break.
  expect(withWholeTimes("Friday 5 June 2026 at 19:00 – 22:00").replaceAll("\u00a0", "_")).toBe(
    "Friday 5 June 2026 at_19:00_– 22:00",
  );
});

test("times and months read as each language writes them, in Danish time", () => {
  expect(LOCALES.map((locale) => eventWhen("2026-05-05T17:00:00Z", null, locale))).toEqual([
    "tirsdag d. 5. maj 2026 kl. 19.00",
    "Tuesday 5 May 2026 at 19:00",
    "marlunngorneq 5. maj 2026 nal. 19.00",
  ]);
  // 23:30Z on 30 April is already 1 May in Denmark, so both month and day must come from the
  // converted date.
  expect(LOCALES.map((locale) => monthBadge("2026-04-30T23:30:00Z", locale))).toEqual([
    { month: "MAJ", day: 1 },
    { month: "MAY", day: 1 },
    { month: "MAJ", day: 1 },
  ]);
  expect(monthBadge("snart")).toEqual({ month: "", day: null });
});

// The comparison is strict: the starting millisecond isn't past yet, and the next one is.
test("an event is past once it has begun", () => {
  const start = "2026-06-05T17:00:00Z";
  expect([-1, 0, 1].map((ms) => isPast(start, Date.parse(start) + ms))).toEqual([false, false, true]);
});

test.each([
  [0, 0, 0, "Ingen tilmeldte endnu", "No sign-ups yet", "Suli peqataasoqanngilaq"],
  [0, 2, 1, "2 interesserede · 1 opslag", "2 interested · 1 post", "soqutiginnittut 2 · allagarsiussaq 1"],
  [
    1234,
    1,
    12,
    "1.234 deltagere · 1 interesseret · 12 opslag",
    "1,234 attendees · 1 interested · 12 posts",
    "peqataasut 1.234 · soqutiginnittoq 1 · allagarsiussat 12",
  ],
])("%s going, %s interested, %s posts", (goingCount, interestedCount, postCount, ...expected) => {
  // The three who aren't going appear in none of the expected lines, not even when nobody else has
  // answered.
  const rsvpSummary = { goingCount, interestedCount, notGoingCount: 3 };
  expect(LOCALES.map((locale) => countsLine({ rsvpSummary, postCount }, locale))).toEqual(expected);
});

test("the short line is empty when nobody has answered", () => {
  expect(answersLine({ goingCount: 0, interestedCount: 0, notGoingCount: 3 })).toBe("");
});
