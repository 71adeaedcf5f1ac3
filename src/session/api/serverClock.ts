import { steadyNow } from "@/platform/steadyClock";

/** The time that an answer told, and when it came by the phone's steady clock. */
let heard: { time: number; at: number } | null = null;

/**
 * Takes the `Date` of an answer of the server's, if it has one that the client may read. The newest answer counts, also
 * when it tells an earlier time: one of the server's machines may have been ahead.
 */
export function hearServerTime(date: string | null): void {
  const time = Date.parse(date ?? "");
  if (!Number.isNaN(time)) heard = { time, at: steadyNow() };
}

/**
 * The time by the server's clock, whatever the phone's says: there it is this, or a little later. Null while no answer has
 * told it.
 */
export function serverTime(): number | null {
  return heard && heard.time + steadyNow() - heard.at;
}
