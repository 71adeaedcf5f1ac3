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

/**
 * How far Danish clocks are ahead of UTC: two hours from the last Sunday of March until that of October, and else one.
 * The language's own formatter takes longer to make than the whole sample.
 */
function danishOffset(milliseconds: number): number {
  const year = new Date(milliseconds).getUTCFullYear();
  const change = (month: number) => {
    const monthEnd = new Date(Date.UTC(year, month, 31, 1));
    return monthEnd.setUTCDate(31 - monthEnd.getUTCDay());
  };
  const isSummer = milliseconds >= change(2) && milliseconds < change(9);
  return (isSummer ? 2 : 1) * HOUR_MINUTES * MINUTE;
}

/** An hour of the day in Denmark, so many days after the demo began. */
export function dayAt(world: Pick<DemoWorld, "startedAt">, days: number, hour: number): Instant {
  const date = new Date(world.startedAt + danishOffset(world.startedAt));
  date.setUTCDate(date.getUTCDate() + days);
  const asUtc = date.setUTCHours(hour, 0, 0, 0);
  return instant(asUtc - danishOffset(asUtc));
}

/** A date such as "24. oktober" */
export function dayAndMonth(milliseconds: number): string {
  const date = new Date(milliseconds + danishOffset(milliseconds));
  return `${date.getUTCDate()}. ${monthName(date.getUTCMonth() + 1, "da")}`;
}
