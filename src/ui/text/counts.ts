/*
 * Turns counts into text for a locale. A full label takes the number twice: raw, to pick the word
 * that goes with it, and formatted, to stand beside that word. `countLabel` joins the two for any
 * word, and the labels with a fixed word go through it.
 */
import { formatMessages } from "./formatMessages";
import { INTL_TAG, translate, type Locale } from "./locales";
import { numberFormat } from "./numberFormat";

/** "1.234" */
export function formatCount(n: number, locale: Locale): string {
  return numberFormat(INTL_TAG[locale]).format(n);
}

/** As a badge shows it, with little room; screen readers are told the full count. */
export function badgeCount(n: number): string {
  // 99 still reads "99", 100 becomes "99+".
  return n > 99 ? "99+" : String(n);
}

export function memberWord(n: number, locale: Locale): string {
  return translate(formatMessages, locale).member(n);
}

export function subGroupWord(n: number, locale: Locale): string {
  return translate(formatMessages, locale).subGroup(n);
}

/** "1.234 medlemmer" */
export function countLabel(n: number, word: string, locale: Locale): string {
  return translate(formatMessages, locale).count(formatCount(n, locale), word);
}

/**
 * The word is picked from `n` itself, since the formatted count is a string.
 */
export function memberCountLabel(n: number, locale: Locale): string {
  return countLabel(n, memberWord(n, locale), locale);
}

export function attendeeCountLabel(n: number, locale: Locale): string {
  return countLabel(n, translate(formatMessages, locale).attendee(n), locale);
}

export function interestedCountLabel(n: number, locale: Locale): string {
  return countLabel(n, translate(formatMessages, locale).interested(n), locale);
}
