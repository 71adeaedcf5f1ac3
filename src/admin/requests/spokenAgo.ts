import type { Instant } from "@/session/records";
import type { requestMessages } from "./requestMessages";

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const WEEK = 7 * DAY;

/** How long ago something was, in words: a screen reader would spell the short form out. */
export function spokenAgo(
  instant: Instant,
  { justNow, ago }: Pick<(typeof requestMessages)["da"], "justNow" | "ago">,
  now: number,
): string {
  const seconds = (now - Date.parse(instant)) / 1000;
  if (seconds < MINUTE) return justNow;
  if (seconds < HOUR) return ago(Math.floor(seconds / MINUTE), "minute");
  if (seconds < DAY) return ago(Math.floor(seconds / HOUR), "hour");
  if (seconds < WEEK) return ago(Math.floor(seconds / DAY), "day");
  return ago(Math.floor(seconds / WEEK), "week");
}
