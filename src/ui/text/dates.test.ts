/*
 * Checks the texts for dates, clock times and counts against fixed instants. Zones are named
 * outright or fixed to Danish time inside the formatter, and `formatDate` gets its "now" as an
 * argument, so neither the machine's zone nor today's date decides a readable date's text. Much of
 * the exact wording comes from the runtime's `Intl` data.
 */
import { countLabel, interestedCountLabel, memberCountLabel, subGroupWord } from "./counts";
import {
  formatCompactDateTime,
  formatDate,
  formatFullDate,
  formatMonthYear,
  formatShortDateTime,
  formatTime,
  KAVRO_TIME_ZONE,
  zonedDate,
} from "./dates";
import { LOCALES, type Locale } from "./locales";

/**
 * Results stand in the order of `LOCALES`: Danish, English, Greenlandic.
 */
const inEach = (text: (locale: Locale) => string) => LOCALES.map(text);
const MONDAY = "2024-02-05T12:00:00Z";
/**
 * Half past midnight on 1 January 2024 in Denmark, but still 18:30 on 31 December in New York.
 */
const NEW_YEARS_NIGHT = "2023-12-31T23:30:00Z";

test("an instant is a date in Danish time", () => {
  expect(zonedDate(MONDAY, KAVRO_TIME_ZONE)).toEqual({ year: 2024, month: 2, day: 5, weekday: 1 });
  expect(zonedDate(NEW_YEARS_NIGHT, KAVRO_TIME_ZONE)).toEqual({ year: 2024, month: 1, day: 1, weekday: 1 });
  expect(zonedDate(NEW_YEARS_NIGHT, "America/New_York")).toEqual({
    year: 2023,
    month: 12,
    day: 31,
    weekday: 0,
  });
});

test("dates read as each language writes them", () => {
  expect(inEach((locale) => formatFullDate(MONDAY, locale, KAVRO_TIME_ZONE))).toEqual([
    "mandag d. 5. februar 2024",
    "Monday 5 February 2024",
    "ataasinngorneq 5. februar 2024",
  ]);
  // The Greenlandic heading uses its own month name with an ending, where the full date above has
  // the Danish month.
  expect(inEach((locale) => formatMonthYear(MONDAY, locale))).toEqual([
    "februar 2024",
    "February 2024",
    "februaarimi 2024-mi",
  ]);
  expect(formatMonthYear(NEW_YEARS_NIGHT, "da")).toBe("januar 2024");
  expect(formatShortDateTime(MONDAY, "da", KAVRO_TIME_ZONE)).toBe("5. februar kl. 13.00");
  expect(formatCompactDateTime(MONDAY, "da", KAVRO_TIME_ZONE)).toBe("man. 5. feb. · 13.00");
});

test("the year shows when it isn't this one in Denmark", () => {
  // Both years are read in Danish time. 22:30 UTC on 31 December 2023 is 23.30 in Denmark, still
  // 2023, so 1 January 2024 shows its year; 23:30 UTC a year later is already 2025 there.
  const cases: [iso: string, now: string, expected: string][] = [
    [MONDAY, "2024-11-01T00:00:00Z", "5. februar"],
    [MONDAY, "2025-01-01T00:00:00Z", "5. februar 2024"],
    [NEW_YEARS_NIGHT, MONDAY, "1. januar"],
    [NEW_YEARS_NIGHT, "2023-12-31T22:30:00Z", "1. januar 2024"],
    [MONDAY, "2024-12-31T23:30:00Z", "5. februar 2024"],
  ];
  expect(cases.map(([iso, now]) => formatDate(iso, "da", Date.parse(now)))).toEqual(
    cases.map((row) => row[2]),
  );
});

test("the clock follows summer time", () => {
  // The clock skips from 02.00 to 03.00 in March. In October it goes back, so two instants an hour
  // apart both read 02.30.
  const times = [
    "2024-03-31T00:30:00Z",
    "2024-03-31T01:30:00Z",
    "2024-10-27T00:30:00Z",
    "2024-10-27T01:30:00Z",
  ];
  expect(times.map((iso) => formatTime(iso, "da", KAVRO_TIME_ZONE))).toEqual([
    "01.30",
    "03.30",
    "02.30",
    "02.30",
  ]);
});

test("an instant or zone that can't be read gives no text", () => {
  for (const text of [
    formatDate,
    formatFullDate,
    formatMonthYear,
    formatShortDateTime,
    formatCompactDateTime,
    formatTime,
  ])
    expect(text("soon", "da")).toBe("");
  // The formatter is made inside the guarded callback, so an unknown zone is caught there just as
  // an unreadable instant is.
  expect(formatShortDateTime(MONDAY, "da", "Europe/Atlantis")).toBe("");
});

test("counts come with the word for them", () => {
  expect(inEach((locale) => memberCountLabel(0, locale))).toEqual([
    "0 medlemmer",
    "0 members",
    "ilaasortat 0",
  ]);
  expect(inEach((locale) => memberCountLabel(1, locale))).toEqual(["1 medlem", "1 member", "ilaasortaq 1"]);
  expect(inEach((locale) => memberCountLabel(1234, locale))).toEqual([
    "1.234 medlemmer",
    "1,234 members",
    "ilaasortat 1.234",
  ]);
  expect(interestedCountLabel(5, "en")).toBe("5 interested");
  // Greenlandic has the same word for one and for several.
  expect([1, 5].map((n) => subGroupWord(n, "kl"))).toEqual([
    "eqimattat ataaniittut",
    "eqimattat ataaniittut",
  ]);
  expect(countLabel(2.5, "km", "da")).toBe("2,5 km");
});
