import type { Instant } from "@/session/records";

function format(options: Intl.DateTimeFormatOptions): (instant: Instant) => string {
  const dates = new Intl.DateTimeFormat("da-DK", { timeZone: "Europe/Copenhagen", ...options });
  return (instant) => dates.format(new Date(instant));
}

export const clock = format({ hour: "2-digit", minute: "2-digit" });
export const day = format({ weekday: "long", day: "numeric", month: "long" });
export const moment = format({ day: "numeric", month: "short", hour: "2-digit", minute: "2-digit" });
