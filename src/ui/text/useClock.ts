import { useSyncExternalStore } from "react";
import type { Instant } from "@/session/records";
import { followClock } from "./clock";
import type { Locale } from "./locales";
import { useLocale } from "./localisation";

/** What `read` tells of an instant as of now. Its component is drawn anew only when that has changed. */
export function useAsOfNow<T extends string | number | boolean>(
  instant: Instant | null,
  read: (now: number) => T,
): T {
  const asOfNow = () => read(Date.now());
  return useSyncExternalStore((onChange) => followClock(instant, onChange), asOfNow, asOfNow);
}

/** One of the `timeLabels` that stays true: an age, or a time with its day. Without an instant there is none. */
export function useTimeLabel(
  instant: Instant | null | undefined,
  label: (instant: Instant, locale: Locale, now: number) => string,
): string {
  const locale = useLocale();
  return useAsOfNow(instant ?? null, (now) => (instant ? label(instant, locale, now) : ""));
}

/** The phone's last midnight. */
export function useMidnight(): number {
  return useAsOfNow(null, midnightBefore);
}

function midnightBefore(now: number): number {
  return new Date(now).setHours(0, 0, 0, 0);
}
