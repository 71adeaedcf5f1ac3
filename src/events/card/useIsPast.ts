import { useSyncExternalStore } from "react";
import type { Instant } from "@/session/records";
import { isPast } from "../eventLabels";

/** Timers can't be set much further ahead; a card doesn't stay on screen that long. */
const DAY_MS = 24 * 60 * 60 * 1000;

/** Draws anew at the very moment the event begins. */
export function useIsPast(startsAt: Instant): boolean {
  const followStart = (onStart: () => void) => {
    const wait = Date.parse(startsAt) - Date.now();
    if (!(wait >= 0 && wait < DAY_MS)) return () => {};
    const timer = setTimeout(onStart, wait + 1);
    return () => clearTimeout(timer);
  };
  return useSyncExternalStore(followStart, () => isPast(startsAt));
}
