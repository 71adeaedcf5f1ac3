import { INTL_TAG, type IntlTag, type Locale } from "@/ui/text/locales";
import type { Attachment } from "./records";
import type { Instant } from "@/session/records";

/** A list of attachments by how they are shown, each part in the order of the list. */
export interface MediaSplit {
  /** Cells of the picture grid. */
  grid: Attachment[];
  /** Players of their own, or placeholders for videos that aren't ready. */
  videos: Attachment[];
  /** Chips. */
  files: Attachment[];
}

/** Sorts attachments by how they are shown. A lone video gets a player of its own, not a cell. */
export function splitMedia(attachments: readonly Attachment[]): MediaSplit {
  const media = attachments.filter(isShowable);
  const loneVideo = media.length === 1 && media[0]?.kind === "video";
  const grid = loneVideo ? [] : media;
  return {
    grid,
    videos: attachments.filter((attachment) => attachment.kind === "video" && !grid.includes(attachment)),
    files: attachments.filter(isReadyFile),
  };
}

function isShowable({ kind, status, url, hlsUrl }: Attachment): boolean {
  if (status !== "ready") return false;
  if (kind === "image") return Boolean(url);
  return kind === "video" && Boolean(hlsUrl ?? url);
}

function isReadyFile({ kind, status, url }: Attachment): boolean {
  return (kind === "audio" || kind === "file") && status === "ready" && Boolean(url);
}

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
