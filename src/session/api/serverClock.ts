import { steadyNow } from "@/platform/steadyClock";

/** The time that an answer told, and when it came by the phone's steady clock. */
let heard: { time: number; at: number } | null = null;

/** No phone's clock runs as much too fast: after a while a newer answer knows better than an older one. */
const SLOWED = 0.999;

/** Takes the `Date` of an answer of the server's, if it has one that the client may read. */
export function hearServerTime(date: string | null): void {
  const time = Date.parse(date ?? "");
  // One that was long on its way, or comes out of a cache, tells an earlier time than is known.
  if (time > (serverTime() ?? 0)) heard = { time, at: steadyNow() };
}

/**
 * The time by the server's clock, whatever the phone's says: there it is this, or a little later. Null while no answer has
 * told it.
 */
export function serverTime(): number | null {
  return heard && heard.time + (steadyNow() - heard.at) * SLOWED;
}
