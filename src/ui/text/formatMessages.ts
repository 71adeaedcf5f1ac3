/*
 * Holds the wording and word order of dates, counts, size limits and places for each language. The
 * date functions in `dates.ts` find the numbers in the right zone and pass them here, and
 * `places.ts` takes its labels from the same catalog. Entries do no number formatting: a count or
 * a file size arrives as finished text. Keys and argument types are set by the Danish entries, so
 * a change there has to be followed in English and Greenlandic.
 */
import { defineSharedMessages } from "./locales";

// prettier-ignore
const MONTHS = {
  da: ["januar", "februar", "marts", "april", "maj", "juni", "juli", "august", "september", "oktober", "november", "december"],
  en: ["January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"],
  kl: ["januaari", "februaari", "marsi", "apriili", "maaji", "juuni", "juuli", "aggusti", "septembari", "oktobari", "novembari", "decembari"],
};

// prettier-ignore
const WEEKDAYS = {
  da: ["søndag", "mandag", "tirsdag", "onsdag", "torsdag", "fredag", "lørdag"],
  en: ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"],
  kl: ["sapaat", "ataasinngorneq", "marlunngorneq", "pingasunngorneq", "sisamanngorneq", "tallimanngorneq", "arfininngorneq"],
};

/** Months are counted from 1, weekdays from Sunday as 0. */
const month = (names: keyof typeof MONTHS, m: number) => MONTHS[names][m - 1] ?? "";
/**
 * A number outside the list gives an empty string, not "undefined" in a text: weekday 7 does, and
 * so does month 0, which looks up index -1.
 */
const weekday = (names: keyof typeof WEEKDAYS, w: number) => WEEKDAYS[names][w] ?? "";

/**
 * Danish and Greenlandic share this. The match is exact, so the name must come as the place table
 * writes it; other names are used unchanged, as "Nordfyns" becomes "Nordfyns Kommune".
 */
const municipality = (name: string) => (name === "København" ? "Københavns Kommune" : `${name} Kommune`);

/** What dates, counts, file sizes and places are put together from. */
export const formatMessages = defineSharedMessages({
  da: {
    month: (m: number) => month("da", m),
    weekday: (w: number) => weekday("da", w),
    // Both names come ready from `weekday` and `month` of the same language: 1, 5, 2 and 2024 end
    // as "mandag d. 5. februar 2024".
    fullDate: (weekdayName: string, day: number, monthName: string, year: number) =>
      `${weekdayName} d. ${day}. ${monthName} ${year}`,
    dateAtTime: (date: string, time: string) => `${date} kl. ${time}`,
    // Takes the month's number, not its name, because Greenlandic picks from another list here
    // than `month` does.
    monthYear: (m: number, year: number) => `${month("da", m)} ${year}`,
    count: (number: string, word: string) => `${number} ${word}`,
    // Only exactly 1 is singular, so 0 gives "0 medlemmer".
    member: (n: number) => (n === 1 ? "medlem" : "medlemmer"),
    attendee: (n: number) => (n === 1 ? "deltager" : "deltagere"),
    interested: (n: number) => (n === 1 ? "interesseret" : "interesserede"),
    subGroup: (n: number) => (n === 1 ? "undergruppe" : "undergrupper"),
    imageTooLarge: "Billedet er for stort",
    videoTooLarge: "Videoen er for stor",
    fileTooLarge: "Filen er for stor",
    // `what` goes in without a full stop, since the size in parentheses and the stop follow it.
    tooLarge: (what: string, size: string, limit: number) => `${what} (${size}). Grænsen er ${limit} MB.`,
    wholeCountry: "Hele Danmark",
    municipality,
    tierCountry: "Hele landet",
    tierRegion: "Region",
    tierMunicipality: "Kommune",
    tierPostcode: "Postnr.",
  },
  en: {
    month: (m) => month("en", m),
    weekday: (w) => weekday("en", w),
    fullDate: (weekdayName, day, monthName, year) => `${weekdayName} ${day} ${monthName} ${year}`,
    dateAtTime: (date, time) => `${date} at ${time}`,
    monthYear: (m, year) => `${month("en", m)} ${year}`,
    count: (number, word) => `${number} ${word}`,
    member: (n) => (n === 1 ? "member" : "members"),
    attendee: (n) => (n === 1 ? "attendee" : "attendees"),
    // The English word is the same for every count, so the argument is left out.
    interested: () => "interested",
    subGroup: (n) => (n === 1 ? "subgroup" : "subgroups"),
    imageTooLarge: "The image is too large",
    videoTooLarge: "The video is too large",
    fileTooLarge: "The file is too large",
    tooLarge: (what, size, limit) => `${what} (${size}). The limit is ${limit} MB.`,
    wholeCountry: "All of Denmark",
    municipality: (name) => `${name} Municipality`,
    tierCountry: "Nationwide",
    tierRegion: "Region",
    tierMunicipality: "Municipality",
    tierPostcode: "Postcode",
  },
  kl: {
    // A full date has the Danish month, as every other date that is formatted for Greenlandic; a heading has its own.
    month: (m) => month("da", m),
    weekday: (w) => weekday("kl", w),
    fullDate: (weekdayName, day, monthName, year) => `${weekdayName} ${day}. ${monthName} ${year}`,
    dateAtTime: (date, time) => `${date} nal. ${time}`,
    // Every name in the Greenlandic list ends in "i", so one ending fits them all: 2 and 2024 give
    // "februaarimi 2024-mi".
    monthYear: (m, year) => `${month("kl", m)}mi ${year}-mi`,
    // The word comes before the number, as in "ilaasortat 1.234". Code that joins the two itself
    // would get this order wrong.
    count: (number, word) => `${word} ${number}`,
    member: (n) => (n === 1 ? "ilaasortaq" : "ilaasortat"),
    attendee: (n) => (n === 1 ? "peqataasoq" : "peqataasut"),
    interested: (n) => (n === 1 ? "soqutiginnittoq" : "soqutiginnittut"),
    subGroup: () => "eqimattat ataaniittut",
    imageTooLarge: "Asseq angivallaarpoq",
    videoTooLarge: "Video angivallaarpoq",
    fileTooLarge: "Fili angivallaarpoq",
    tooLarge: (what, size, limit) => `${what} (${size}). Killissaa ${limit} MB.`,
    wholeCountry: "Danmark tamakkerlugu",
    municipality,
    tierCountry: "Nuna tamakkerlugu",
    tierRegion: "Nunap immikkoortua",
    tierMunicipality: "Kommune",
    tierPostcode: "Allakkeriviup normua",
  },
});
