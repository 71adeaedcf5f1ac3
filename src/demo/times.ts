import type { Instant } from "@/session/records";
import { monthName } from "@/ui/text/dates";
import type { DemoWorld } from "./area";

const MINUTE = 60_000;
export const HOUR_MINUTES = 60;
export const DAY_MINUTES = 24 * HOUR_MINUTES;

export function instant(milliseconds: number): Instant {
  return new Date(milliseconds).toISOString();
}

/** A sample time, counted back from the start of the demo; negative minutes lie after it. */
export function minutesBefore(world: Pick<DemoWorld, "startedAt">, minutes: number): Instant {
  return instant(world.startedAt - minutes * MINUTE);
}

export function now(world: Pick<DemoWorld, "now">): Instant {
  return instant(world.now());
}

/** A date such as "24. oktober". The language's own formatter takes longer to make than the whole sample. */
export function dayAndMonth(milliseconds: number): string {
  const date = new Date(milliseconds);
  return `${date.getDate()}. ${monthName(date.getMonth() + 1, "da")}`;
}
