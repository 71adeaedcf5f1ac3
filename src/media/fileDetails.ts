import type { Instant } from "@/session/records";
import { INTL_TAG, type IntlTag, type Locale } from "@/ui/text/locales";

const KB = 1024;
const MB = KB * KB;

/** A file's size as text; empty when it isn't known. */
export function formatFileSize(bytes: number | null | undefined, locale: Locale): string {
  if (!bytes) return "";
  if (bytes < KB) return `${bytes} B`;
  if (bytes < MB) return `${Math.round(bytes / KB)} KB`;
  return `${formatsOf(locale).megabytes.format(bytes / MB)} MB`;
}

/** The day on which a document was shared, by the device's own calendar. */
export function formatDocumentDate(instant: Instant, locale: Locale): string {
  return formatsOf(locale).day.format(new Date(instant));
}

/** The page of a document on the server. */
export function documentPath(document: { id: number; group: { slug: string } }): string {
  return `/grupper/${document.group.slug}/dokumenter/${document.id}`;
}

interface Formats {
  megabytes: Intl.NumberFormat;
  day: Intl.DateTimeFormat;
}

const formats = new Map<IntlTag, Formats>();

/** Formatters are slow to make, so each is made once, on first use. */
function formatsOf(locale: Locale): Formats {
  const tag = INTL_TAG[locale];
  let made = formats.get(tag);
  if (!made) {
    made = {
      megabytes: new Intl.NumberFormat(tag, { minimumFractionDigits: 1, maximumFractionDigits: 1 }),
      day: new Intl.DateTimeFormat(tag, { day: "numeric", month: "short", year: "numeric" }),
    };
    formats.set(tag, made);
  }
  return made;
}
