/*
 * Writes instants as Danish texts in Copenhagen time, whatever zone the server runs in; the two
 * exported combinations join a short or a long date with the clock.
 */
import type { Instant } from "@/session/records";

function format(options: Intl.DateTimeFormatOptions): (instant: Instant) => string {
  // Built once for each format and kept by the returned function.
  const dates = new Intl.DateTimeFormat("da-DK", { timeZone: "Europe/Copenhagen", ...options });
  return (instant) => dates.format(new Date(instant));
}

export const clock = format({ hour: "2-digit", minute: "2-digit" });
export const day = format({ weekday: "long", day: "numeric", month: "long" });
const shortDay = format({ day: "numeric", month: "short" });
/** No line ends between "kl." and the time. */
const at = (date: string, instant: Instant) => `${date} kl.\u00a0${clock(instant)}`;
export const moment = (instant: Instant): string => at(shortDay(instant), instant);
export const dayAndTime = (instant: Instant): string => at(day(instant), instant);
