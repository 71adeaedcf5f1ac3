import { isForeground, onForeground } from "@/platform/appState";
import type { Instant } from "@/session/records";

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;
/** An event that begins with the minute has begun by then, also for a timer that is early. */
const AFTER_MS = 20;

/**
 * When a text about an instant can read otherwise: with the instant itself, with the next minute, hour or day of its
 * age, and with every new day of the phone. On whole minutes, so that all that changes does so together.
 */
export function nextChange(instant: Instant | null, now: number): number {
  const midnight = new Date(now).setHours(24, 0, 0, 0);
  const since = instant === null ? NaN : Date.parse(instant);
  if (Number.isNaN(since)) return midnight;
  const age = now - since;
  const step = age < HOUR_MS ? MINUTE_MS : age < DAY_MS ? HOUR_MS : DAY_MS;
  const next = age < 0 ? since : since + (Math.floor(age / step) + 1) * step;
  return Math.min(Math.ceil(next / MINUTE_MS) * MINUTE_MS, midnight);
}

interface Reader {
  instant: Instant | null;
  changesAt: number;
  onChange: () => void;
}

const readers = new Set<Reader>();
let timer: ReturnType<typeof setTimeout> | undefined;
let wakesAt = Infinity;
let stopListening = () => {};

/** Tells the reader whenever what they say of the instant may have changed; returns the way to stop. */
export function followClock(instant: Instant | null, onChange: () => void): () => void {
  const reader = { instant, changesAt: nextChange(instant, Date.now()), onChange };
  if (readers.size === 0) stopListening = onForeground(appMoved);
  readers.add(reader);
  if (reader.changesAt < wakesAt && isForeground()) wakeAt(reader.changesAt);
  return () => {
    if (!readers.delete(reader) || readers.size > 0) return;
    sleep();
    stopListening();
  };
}

/** Who comes back may have changed the phone's clock or its zone as well: everybody looks again. */
function appMoved(foreground: boolean) {
  if (foreground) tell([...readers]);
  else sleep();
}

function tell(some: readonly Reader[]) {
  const now = Date.now();
  for (const reader of some) {
    reader.changesAt = nextChange(reader.instant, now);
    reader.onChange();
  }
  sleep();
  const next = Math.min(...Array.from(readers, ({ changesAt }) => changesAt));
  if (next < Infinity) wakeAt(next);
}

function wakeAt(time: number) {
  clearTimeout(timer);
  wakesAt = time;
  const wake = () => tell([...readers].filter(({ changesAt }) => changesAt <= Date.now()));
  timer = setTimeout(wake, time - Date.now() + AFTER_MS);
}

function sleep() {
  clearTimeout(timer);
  wakesAt = Infinity;
}
