import type { Instant } from "@/session/records";
import { formatShortDate } from "@/ui/text/dates";
import { INTL_TAG, type IntlTag, type Locale } from "@/ui/text/locales";

const KB = 1024;
const MB = KB * KB;

/** A file's size as text; empty when it isn't known. */
export function formatFileSize(bytes: number | null | undefined, locale: Locale): string {
  if (!bytes) return "";
  if (bytes < KB) return `${bytes} B`;
  if (bytes < MB) return `${Math.round(bytes / KB)} KB`;
  return `${megabytesFormat(locale).format(bytes / MB)} MB`;
}

/** The day on which a document was shared, by the device's own calendar. */
export function formatDocumentDate(instant: Instant, locale: Locale): string {
  return formatShortDate(instant, locale);
}

const formats = new Map<IntlTag, Intl.NumberFormat>();

/** Formatters are slow to make, so each is made once, on first use. */
function megabytesFormat(locale: Locale): Intl.NumberFormat {
  const tag = INTL_TAG[locale];
  let format = formats.get(tag);
  if (!format) {
    format = new Intl.NumberFormat(tag, { minimumFractionDigits: 1, maximumFractionDigits: 1 });
    formats.set(tag, format);
  }
  return format;
}
