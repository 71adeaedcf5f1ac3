import type { Instant } from "@/session/records";

/**
 * A time as it is picked: what the phone's own clock shows then, "2026-05-01T18:30". Empty while none is set. Only what
 * the server sends and gets is an instant.
 */
export type LocalTime = string;

const LOCAL_TIME = /^(\d{4})-(\d\d)-(\d\d)T(\d\d):(\d\d)$/;

const digits = (n: number, length = 2) => String(n).padStart(length, "0");

/** An instant on the phone's clock, without its seconds; empty when there is none, or none that can be read. */
export function toLocalDatetime(instant: Instant | null | undefined): LocalTime {
  const at = new Date(instant || NaN);
  if (Number.isNaN(at.getTime())) return "";
  const day = `${digits(at.getFullYear(), 4)}-${digits(at.getMonth() + 1)}-${digits(at.getDate())}`;
  return `${day}T${digits(at.getHours())}:${digits(at.getMinutes())}`;
}

export const localNow = (): LocalTime => toLocalDatetime(new Date().toISOString());

/** Null when the text is no such time, or its day doesn't have it: 30 February, or an hour 24. */
export function localToIso(local: LocalTime): Instant | null {
  const [text, ...parts] = LOCAL_TIME.exec(local) ?? [];
  if (text === undefined) return null;
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0] = parts.map(Number);
  const at = new Date(year, month - 1, day, hour, minute);
  return at.getDate() === day ? at.toISOString() : null;
}

/** Only when both can be read. */
export function endBeforeStart(start: LocalTime, end: LocalTime): boolean {
  return Date.parse(end) < Date.parse(start);
}

export function startsInPast(start: LocalTime, now = Date.now()): boolean {
  return Date.parse(start) < now;
}
