import { openNewCalendarEntry, type CalendarEntry } from "@/platform/calendar";
import { shareTextFile } from "@/platform/files/shareFile";
import { plainText } from "@/richText/plainText";
import { KAVRO_URL, WEB_HOST } from "@/session/config";
import type { Instant } from "@/session/records";
import { translate, type Locale } from "@/ui/text/locales";
import { sharedErrorMessages } from "@/ui/text/sharedErrorMessages";
import type { EventRecord } from "./records";

/** An event as calendars know it. */
export interface CalendarRecord {
  id: number;
  title: string;
  description: string | null;
  location: string | null;
  startsAt: Instant;
  endsAt: Instant | null;
  url: string;
}

/** An event that doesn't say when it ends. */
const USUAL_LENGTH_MS = 60 * 60 * 1000;

/** Opens the phone's calendar with the event filled in; where there is none, offers the event as a calendar file. */
export async function addEventToCalendar(event: EventRecord, locale: Locale): Promise<void> {
  const record = calendarRecord(event);
  const entry = { title: record.title, ...calendarFields(record, locale) };
  const taken = await openNewCalendarEntry(entry).then(
    () => true,
    () => false,
  );
  if (!taken) {
    await shareTextFile(buildEventIcs(record, locale), icsFilename(event.title, locale), "text/calendar");
  }
}

function calendarRecord(event: EventRecord): CalendarRecord {
  const { id, title, description, descriptionBlocks, location, startsAt, endsAt } = event;
  return {
    id,
    title,
    description: descriptionBlocks ? plainText(descriptionBlocks) : description,
    location,
    startsAt,
    endsAt,
    url: `${KAVRO_URL}/begivenheder/${id}`,
  };
}

export function calendarFields(
  { description, location, startsAt, endsAt, url }: CalendarRecord,
  locale: Locale,
): Omit<CalendarEntry, "title"> {
  const start = new Date(startsAt);
  const seeEvent = translate(sharedErrorMessages, locale).icsSeeEvent(url);
  return {
    start,
    end: endsAt ? new Date(endsAt) : new Date(start.getTime() + USUAL_LENGTH_MS),
    description: [description?.trim(), seeEvent].filter(Boolean).join("\n\n"),
    location: location?.trim() || undefined,
  };
}

/** The event as an iCalendar file (RFC 5545). */
export function buildEventIcs(record: CalendarRecord, locale: Locale, now = new Date()): string {
  const { start, end, description, location } = calendarFields(record, locale);
  const lines = [
    "BEGIN:VCALENDAR",
    "VERSION:2.0",
    "PRODID:-//Kavro//Begivenheder//DA",
    "CALSCALE:GREGORIAN",
    "METHOD:PUBLISH",
    "BEGIN:VEVENT",
    // The same in every file, so that a calendar takes a second one for the same event.
    `UID:event-${record.id}@${WEB_HOST}`,
    `DTSTAMP:${utc(now)}`,
    `DTSTART:${utc(start)}`,
    `DTEND:${utc(end)}`,
    `SUMMARY:${escaped(record.title)}`,
    `DESCRIPTION:${escaped(description)}`,
    ...(location ? [`LOCATION:${escaped(location)}`] : []),
    `URL:${escaped(record.url)}`,
    "END:VEVENT",
    "END:VCALENDAR",
  ];
  return lines.map((line) => `${foldLine(line)}\r\n`).join("");
}

/** "20260605T170000Z" */
function utc(date: Date): string {
  return `${date.toISOString().replace(/[-:]/g, "").slice(0, 15)}Z`;
}

/** The backslash first: the others add backslashes of their own. */
function escaped(text: string): string {
  return text
    .replaceAll("\\", "\\\\")
    .replaceAll(";", "\\;")
    .replaceAll(",", "\\,")
    .replace(/\r\n|\r|\n/g, "\\n");
}

const LINE_OCTETS = 75;

/** Breaks a line that is too long for the format, which counts octets of UTF-8; a character is never split. */
export function foldLine(line: string): string {
  let folded = "";
  let octets = 0;
  for (const character of line) {
    const size = octetsOf(character);
    if (octets + size > LINE_OCTETS) {
      folded += "\r\n ";
      octets = 1;
    }
    folded += character;
    octets += size;
  }
  return folded;
}

function octetsOf(character: string): number {
  const code = character.codePointAt(0) ?? 0;
  if (code < 0x80) return 1;
  if (code < 0x800) return 2;
  return code < 0x10000 ? 3 : 4;
}

const NAME_LENGTH = 60;

/** "Sommerfest på Åen" becomes "sommerfest-paa-aaen.ics". */
export function icsFilename(title: string, locale: Locale): string {
  const name = title
    .toLowerCase()
    .replaceAll("æ", "ae")
    .replaceAll("ø", "oe")
    .replaceAll("å", "aa")
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "")
    .replace(/[^a-z0-9]+/g, "-")
    .replace(/^-|-$/g, "")
    .slice(0, NAME_LENGTH);
  return `${name || translate(sharedErrorMessages, locale).icsFallbackName}.ics`;
}
