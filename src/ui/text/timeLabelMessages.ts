/*
 * Words and patterns for short time labels in Danish, English and Greenlandic. Whoever calls them
 * has already chosen the kind of label and counted the minutes or days; the functions here only
 * put it into words. `clock` makes the time of day, which is then passed as text to `today`,
 * `yesterday` and `weekday`.
 */
import { defineMessages } from "./locales";

/**
 * Sunday comes first because `getDay()` gives 0 for it.
 */
const WEEKDAYS = {
  da: ["søndag", "mandag", "tirsdag", "onsdag", "torsdag", "fredag", "lørdag"],
  en: ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"],
  kl: [
    "sapaat",
    "ataasinngorneq",
    "marlunngorneq",
    "pingasunngorneq",
    "sisamanngorneq",
    "tallimanngorneq",
    "arfininngorneq",
  ],
} as const;

/**
 * Written out, as three letters don't always do: "marlunngorneq" cut like the Danish names would
 * be "mar.", which is March in the dates.
 */
const SHORT_GREENLANDIC_WEEKDAYS = ["sap.", "ata.", "marl.", "pin.", "sis.", "tal.", "arf."] as const;

/**
 * Greenlandic has no list, since its dates are the Danish ones.
 */
const MONTHS = {
  da: ["jan.", "feb.", "mar.", "apr.", "maj", "jun.", "jul.", "aug.", "sep.", "okt.", "nov.", "dec."],
  en: ["Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"],
} as const;

/**
 * Both parts get two digits: seven minutes past nine with "." is "09.07".
 */
function clock(date: Date, between: string): string {
  return [date.getHours(), date.getMinutes()].map((part) => String(part).padStart(2, "0")).join(between);
}

/**
 * An invalid date has NaN for its day, which finds no name and gives an empty text.
 */
function weekday(names: readonly string[], date: Date): string {
  return names[date.getDay()] ?? "";
}

function capital(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1);
}

/**
 * Brings its own space, so a date without a year has none left at its end.
 */
function year(date: Date, withYear: boolean): string {
  return withYear ? ` ${date.getFullYear()}` : "";
}

const danishDate = (date: Date, withYear: boolean) =>
  `${date.getDate()}. ${MONTHS.da[date.getMonth()]}${year(date, withYear)}`;

/** Dates come in as the phone's own: their days and hours are those of its zone. */
export const timeLabelMessages = defineMessages({
  da: {
    clock: (date: Date) => clock(date, "."),
    date: danishDate,
    today: (time: string) => `I dag ${time}`,
    yesterday: (time: string) => `I går ${time}`,
    yesterdayShort: "I går",
    weekday: (date: Date, time: string) => `${capital(weekday(WEEKDAYS.da, date))} ${time}`,
    // "tirsdag" becomes "tir."
    weekdayShort: (date: Date) => `${weekday(WEEKDAYS.da, date).slice(0, 3)}.`,
    now: "nu",
    minutes: (n: number) => `${n}m`,
    hours: (n: number) => `${n}t`,
    days: (n: number) => `${n}d`,
    weeks: (n: number) => `${n}u`,
  },
  en: {
    clock: (date) => clock(date, ":"),
    date: (date, withYear) => `${date.getDate()} ${MONTHS.en[date.getMonth()]}${year(date, withYear)}`,
    today: (time) => `Today ${time}`,
    yesterday: (time) => `Yesterday ${time}`,
    yesterdayShort: "Yesterday",
    weekday: (date, time) => `${weekday(WEEKDAYS.en, date)} ${time}`,
    weekdayShort: (date) => weekday(WEEKDAYS.en, date).slice(0, 3),
    now: "now",
    minutes: (n) => `${n}m`,
    hours: (n) => `${n}h`,
    days: (n) => `${n}d`,
    weeks: (n) => `${n}w`,
  },
  kl: {
    clock: (date) => clock(date, "."),
    date: danishDate,
    today: (time) => `Ullumi ${time}`,
    yesterday: (time) => `Ippassaq ${time}`,
    yesterdayShort: "Ippassaq",
    weekday: (date, time) => `${capital(weekday(WEEKDAYS.kl, date))} ${time}`,
    weekdayShort: (date) => weekday(SHORT_GREENLANDIC_WEEKDAYS, date),
    now: "maanna",
    minutes: (n) => `${n}m`,
    hours: (n) => `${n}t`,
    // "u" counts days here but weeks in Danish, so the two can't share these units.
    days: (n) => `${n}u`,
    weeks: (n) => `${n}s`,
  },
});
