import type { Instant } from "@/session/records";
import { attendeeCountLabel, interestedCountLabel } from "@/ui/text/counts";
import { formatFullDate, formatTime, KAVRO_TIME_ZONE, zonedDate } from "@/ui/text/dates";
import { DEFAULT_LOCALE, translate, type Locale } from "@/ui/text/locales";
import { eventMessages } from "./eventMessages";
import type { EventRecord, RsvpSummary } from "./records";

/** "fredag d. 5. juni 2026 kl. 19.00 – 22.00"; an end on another day has its own date. In Danish time, like the rest. */
export function eventWhen(
  startsAt: Instant,
  endsAt?: Instant | null,
  locale: Locale = DEFAULT_LOCALE,
): string {
  const { dateAtTime } = translate(eventMessages, locale);
  const date = (instant: Instant) => formatFullDate(instant, locale, KAVRO_TIME_ZONE);
  const time = (instant: Instant) => formatTime(instant, locale, KAVRO_TIME_ZONE);

  const startDate = date(startsAt);
  if (startDate === "") return "";
  const start = dateAtTime(startDate, time(startsAt));
  const endDate = endsAt ? date(endsAt) : "";
  if (!endsAt || endDate === "") return start;
  return `${start} – ${endDate === startDate ? time(endsAt) : dateAtTime(endDate, time(endsAt))}`;
}

/** The same text to be shown, where a line may end before a time but not within one: "kl. 19.00 –". */
export function withWholeTimes(when: string): string {
  return when.replace(/(?<!–) (?=\d\d[.:]\d\d|–)/g, "\u00a0");
}

export interface MonthBadge {
  month: string;
  day: number | null;
}

/** What the leaf of a calendar shows: "JUN" and 5. An instant that can't be read leaves it blank. */
export function monthBadge(startsAt: Instant, locale: Locale = DEFAULT_LOCALE): MonthBadge {
  if (Number.isNaN(Date.parse(startsAt))) return { month: "", day: null };
  const { month, day } = zonedDate(startsAt, KAVRO_TIME_ZONE);
  return { month: translate(eventMessages, locale).monthShort(month), day };
}

/** An event is past from its start on, whenever it ends. */
export function isPast(startsAt: Instant, now = Date.now()): boolean {
  return Date.parse(startsAt) < now;
}

/** "12 deltagere · 3 interesserede", or nothing. */
export function answersLine(
  { goingCount, interestedCount }: RsvpSummary,
  locale: Locale = DEFAULT_LOCALE,
): string {
  return joined([
    goingCount > 0 && attendeeCountLabel(goingCount, locale),
    interestedCount > 0 && interestedCountLabel(interestedCount, locale),
  ]);
}

/** As `answersLine`, with a word for no answers and the posts of the discussion. */
export function countsLine(
  { rsvpSummary, postCount }: Pick<EventRecord, "rsvpSummary" | "postCount">,
  locale: Locale = DEFAULT_LOCALE,
): string {
  const t = translate(eventMessages, locale);
  return joined([answersLine(rsvpSummary, locale) || t.noSignUpsYet, postCount > 0 && t.posts(postCount)]);
}

function joined(parts: readonly (string | false)[]): string {
  return parts.filter(Boolean).join(" · ");
}
