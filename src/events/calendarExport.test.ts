/*
 * Checks the calendar export by writing a file and reading it back with an independent iCalendar
 * parser, so that escaping and folding are judged by what a calendar would see. The folding and
 * the file names are also tested directly, with exact lengths and names.
 */
import ICAL from "ical.js";
import { buildEventIcs, calendarFields, foldLine, icsFilename, type CalendarRecord } from "./calendarExport";

/**
 * The bare case: no description, no end, and a location of blanks only.
 */
const record: CalendarRecord = {
  id: 7,
  title: "Sommerfest",
  description: null,
  location: "  ",
  startsAt: "2026-06-05T17:00:00.000Z",
  endsAt: null,
  url: "https://kavro.example/begivenheder/7",
};

/**
 * The clock is passed in, so the file doesn't depend on when the test runs.
 */
function readBack(changes: Partial<CalendarRecord>) {
  const file = buildEventIcs({ ...record, ...changes }, "da", new Date("2026-05-01T08:00:00.123Z"));
  const event = new ICAL.Component(ICAL.parse(file)).getFirstSubcomponent("vevent");
  if (!event) throw new Error("No event in the file");
  return { file, event, read: new ICAL.Event(event) };
}

test("a calendar reads back what the event says", () => {
  const long = "Vi griller 🌭 på Åen; tag salat, brød og en tallerken med. ".repeat(6).trim();
  // The title ends in a backslash and the letter n, which must not come back as a line break. That
  // works only because backslashes are escaped first.
  const { file, event, read } = readBack({
    title: "a;b,c\\d\\n",
    description: `${long}\r\n\r\nVelkommen!\n`,
    location: " Gården, Baggårdsvej 7 ",
    endsAt: "2026-06-05T22:30:00+02:00",
  });
  expect(read.uid).toMatch(/^event-7@/);
  expect(read.summary).toBe("a;b,c\\d\\n");
  expect(read.description).toBe(`${long}\n\nVelkommen!\n\nSe begivenheden: ${record.url}`);
  expect(read.location).toBe("Gården, Baggårdsvej 7");
  // 22:30 at +02:00 is 20:30 in UTC.
  expect([read.startDate, read.endDate].map((time) => time.toJSDate().toISOString())).toEqual([
    "2026-06-05T17:00:00.000Z",
    "2026-06-05T20:30:00.000Z",
  ]);
  expect(event.getFirstPropertyValue("url")).toBe(record.url);
  expect(file.endsWith("END:VCALENDAR\r\n")).toBe(true);
  const lengths = file.split("\r\n").map((line) => Buffer.byteLength(line));
  expect(Math.max(...lengths)).toBeLessThanOrEqual(75);
});

test("an event that leaves out its end lasts an hour, and blanks are no place", () => {
  const { event, read } = readBack({});
  expect(read.endDate.toJSDate().toISOString()).toBe("2026-06-05T18:00:00.000Z");
  expect(event.hasProperty("location")).toBe(false);
  expect(calendarFields(record, "en")).toEqual({
    start: new Date("2026-06-05T17:00:00Z"),
    end: new Date("2026-06-05T18:00:00Z"),
    description: `See the event: ${record.url}`,
    location: undefined,
  });
});

test("lines are folded by their octets, between characters", () => {
  const folded = (line: string) =>
    foldLine(line)
      .split("\r\n")
      .map((piece) => piece.length);
  // "SUMMARY:" takes 8 octets and leaves 67 letters; the next line has its leading space and 74
  // more, and the last 9 follow a space.
  expect(folded(`SUMMARY:${"a".repeat(150)}`)).toEqual([75, 75, 10]);
  // An "æ" is 2 octets: 8 + 33 × 2 = 74, and another would make 76. The next line fits 1 + 37 × 2
  // = 75.
  expect(folded(`SUMMARY:${"æ".repeat(80)}`)).toEqual([8 + 33, 1 + 37, 1 + 10]);
  expect(folded(`DESCRIPTION:${"a".repeat(63)}`)).toEqual([75]);
  // "DESCRIPTION:" takes 12 octets, so 63 letters fill the line exactly and the 64th moves to the
  // next, after its space.
  expect(folded(`DESCRIPTION:${"a".repeat(64)}`)).toEqual([75, 2]);
});

// Danish letters are spelled out before accents are dropped, so "å" gives "aa" and not "a". A
// title of emoji alone leaves nothing, and the fallback name is used.
test.each([
  ["Sommerfest på Åen", "sommerfest-paa-aaen.ics"],
  ["Café-aften: Øl & Æbleskiver!", "cafe-aften-oel-aebleskiver.ics"],
  ["🎉🎉", "begivenhed.ics"],
  [
    "Aften med fællesspisning og musik i haven bag huset og ved søen",
    "aften-med-faellesspisning-og-musik-i-haven-bag-huset-og-ved-.ics",
  ],
])("the file of %j is called %s", (title, name) => expect(icsFilename(title, "da")).toBe(name));
