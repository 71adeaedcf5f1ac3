import type { Instant } from "@/session/records";
import { translate, type Locale } from "./locales";
import { timeLabelMessages } from "./timeLabelMessages";

// Short times as a reader thinks of them: by the days and the clock of the phone, wherever it is. Dates of the service
// itself (an event, a deadline) are in Danish time: see `dates`.

const SECOND_MS = 1000;
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const WEEK = 7 * DAY;

function midnight(date: Date): number {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime();
}

/** How many midnights lie between the two. Rounded, as a day of 23 or 25 hours is a day. */
export function daysBetween(date: Date, now: Date): number {
  return Math.round((midnight(now) - midnight(date)) / (DAY * SECOND_MS));
}

function read(instant: Instant, locale: Locale, time: number) {
  const [date, now] = [new Date(instant), new Date(time)];
  return {
    date,
    days: daysBetween(date, now),
    withYear: date.getFullYear() !== now.getFullYear(),
    texts: translate(timeLabelMessages, locale),
  };
}

const isReadable = (instant: Instant) => !Number.isNaN(Date.parse(instant));

/** "I dag 14.05", "Mandag 14.05", "3. feb. 14.05" */
export function separatorLabel(instant: Instant, locale: Locale, now = Date.now()): string {
  if (!isReadable(instant)) return "";
  const { date, days, withYear, texts } = read(instant, locale, now);
  const clock = texts.clock(date);
  if (days === 0) return texts.today(clock);
  if (days === 1) return texts.yesterday(clock);
  return days < 7 ? texts.weekday(date, clock) : `${texts.date(date, withYear)} ${clock}`;
}

/** "14.05", "I går", "man.", "3. feb." */
export function listTime(instant: Instant, locale: Locale, now = Date.now()): string {
  if (!isReadable(instant)) return "";
  const { date, days, withYear, texts } = read(instant, locale, now);
  if (days === 0) return texts.clock(date);
  if (days === 1) return texts.yesterdayShort;
  return days < 7 ? texts.weekdayShort(date) : texts.date(date, withYear);
}

/** "14.05", "3. feb. 14.05" */
export function updatedTime(instant: Instant, locale: Locale, now = Date.now()): string {
  if (!isReadable(instant)) return "";
  const { date, days, withYear, texts } = read(instant, locale, now);
  const clock = texts.clock(date);
  return days === 0 ? clock : `${texts.date(date, withYear)} ${clock}`;
}

/** "nu", "5m", "3t", "2d", "1u", "3. feb." */
export function timeAgo(instant: Instant, locale: Locale, now = Date.now()): string {
  if (!isReadable(instant)) return "";
  const { date, withYear, texts } = read(instant, locale, now);
  const seconds = (now - date.getTime()) / SECOND_MS;
  if (seconds < MINUTE) return texts.now;
  if (seconds < HOUR) return texts.minutes(Math.floor(seconds / MINUTE));
  if (seconds < DAY) return texts.hours(Math.floor(seconds / HOUR));
  if (seconds < WEEK) return texts.days(Math.floor(seconds / DAY));
  return seconds < 2 * WEEK ? texts.weeks(1) : texts.date(date, withYear);
}

/** "14.05" */
export function shortTime(instant: Instant, locale: Locale): string {
  return isReadable(instant) ? translate(timeLabelMessages, locale).clock(new Date(instant)) : "";
}

/** "1:05", "1:02:05": the length of a film or a sound */
export function formatDuration(seconds: number | null | undefined): string {
  if (typeof seconds !== "number" || !Number.isFinite(seconds)) return "";
  const whole = Math.max(0, Math.round(seconds));
  const two = (part: number) => String(part).padStart(2, "0");
  const [hours, minutes] = [Math.floor(whole / HOUR), Math.floor((whole % HOUR) / MINUTE)];
  return hours > 0 ? `${hours}:${two(minutes)}:${two(whole % MINUTE)}` : `${minutes}:${two(whole % MINUTE)}`;
}
