import { formatMessages } from "./formatMessages";
import { INTL_TAG, translate, type Locale } from "./locales";

/** The service lives in Danish time, wherever the phone is. */
export const KAVRO_TIME_ZONE = "Europe/Copenhagen";

export interface ZonedDate {
  year: number;
  /** 1 to 12 */
  month: number;
  day: number;
  /** 0 is Sunday. */
  weekday: number;
}

const FIELDS = {
  date: { day: "numeric", month: "numeric", year: "numeric" },
  day: { day: "numeric", month: "long" },
  dayOfYear: { day: "numeric", month: "long", year: "numeric" },
  dayAndTime: { day: "numeric", month: "long", hour: "2-digit", minute: "2-digit" },
  briefDayAndTime: { day: "numeric", month: "short", hour: "2-digit", minute: "2-digit" },
  shortDate: { day: "numeric", month: "short", year: "numeric" },
  shortDay: { weekday: "short", day: "numeric", month: "short" },
  time: { hour: "2-digit", minute: "2-digit" },
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;

const formats = new Map<string, Intl.DateTimeFormat>();

/** Formatters are slow to make, so each is made once, on first use. Without a zone, the phone's own applies. */
function dateFormat(tag: string, fields: keyof typeof FIELDS, timeZone?: string): Intl.DateTimeFormat {
  // The phone travels.
  const key = `${tag} ${fields} ${timeZone ?? new Date().getTimezoneOffset()}`;
  let format = formats.get(key);
  if (!format) formats.set(key, (format = new Intl.DateTimeFormat(tag, { ...FIELDS[fields], timeZone })));
  return format;
}

function formatFields(iso: string, locale: Locale, fields: keyof typeof FIELDS, zone?: string): string {
  return dateFormat(INTL_TAG[locale], fields, zone).format(new Date(iso));
}

/** A screen shows no date rather than failing on one that can't be read. */
function orNothing(text: () => string): string {
  try {
    return text();
  } catch {
    return "";
  }
}

/** The calendar date of an instant in a zone. Throws when the instant can't be read. */
export function zonedDate(instant: string | number, zone?: string): ZonedDate {
  const parts = dateFormat("en-GB", "date", zone).formatToParts(new Date(instant));
  const part = (type: "year" | "month" | "day") => Number(parts.find((found) => found.type === type)?.value);
  const [year, month, day] = [part("year"), part("month"), part("day")];
  return { year, month, day, weekday: new Date(Date.UTC(year, month - 1, day)).getUTCDay() };
}

export function monthName(month: number, locale: Locale): string {
  return translate(formatMessages, locale).month(month);
}

/** "mandag d. 5. februar 2024" */
export function formatFullDate(iso: string, locale: Locale, zone?: string): string {
  return orNothing(() => {
    const { year, month, day, weekday } = zonedDate(iso, zone);
    const texts = translate(formatMessages, locale);
    return texts.fullDate(texts.weekday(weekday), day, texts.month(month), year);
  });
}

/** "februar 2024", in Danish time */
export function formatMonthYear(iso: string, locale: Locale): string {
  return orNothing(() => {
    const { year, month } = zonedDate(iso, KAVRO_TIME_ZONE);
    return translate(formatMessages, locale).monthYear(month, year);
  });
}

/** "5. februar", in Danish time, with the year when it isn't this one */
export function formatDate(iso: string, locale: Locale, now = Date.now()): string {
  return orNothing(() => {
    const thisYear = zonedDate(iso, KAVRO_TIME_ZONE).year === zonedDate(now, KAVRO_TIME_ZONE).year;
    return formatFields(iso, locale, thisYear ? "day" : "dayOfYear", KAVRO_TIME_ZONE);
  });
}

/** "5. februar 2024" */
export function formatLongDate(iso: string, locale: Locale, zone?: string): string {
  return orNothing(() => formatFields(iso, locale, "dayOfYear", zone));
}

/** "5.2.2024" */
export function formatNumericDate(iso: string, locale: Locale, zone?: string): string {
  return orNothing(() => formatFields(iso, locale, "date", zone));
}

/** "5. feb. 2024" */
export function formatShortDate(iso: string, locale: Locale, zone?: string): string {
  return orNothing(() => formatFields(iso, locale, "shortDate", zone));
}

/** "5. februar kl. 19.30" */
export function formatShortDateTime(iso: string, locale: Locale, zone?: string): string {
  return orNothing(() => formatFields(iso, locale, "dayAndTime", zone));
}

/** "5. feb., 19.30" */
export function formatBriefDateTime(iso: string, locale: Locale, zone?: string): string {
  return orNothing(() => formatFields(iso, locale, "briefDayAndTime", zone));
}

/** "man. 5. feb. · 19.30" */
export function formatCompactDateTime(iso: string, locale: Locale, zone?: string): string {
  return orNothing(
    () => `${formatFields(iso, locale, "shortDay", zone)} · ${formatFields(iso, locale, "time", zone)}`,
  );
}

/** "19.30" */
export function formatTime(iso: string, locale: Locale, zone?: string): string {
  return orNothing(() => formatFields(iso, locale, "time", zone));
}
