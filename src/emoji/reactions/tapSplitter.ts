import { steadyNow } from "@/platform/steadyClock";

/** The longest time between the two taps of a double tap. */
export const DOUBLE_TAP_MS = 250;

/** Tells double taps from single ones, whose action waits until no second tap can follow. */
export function tapSplitter(window = DOUBLE_TAP_MS) {
  let lastTap = -Infinity;
  let waiting: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(waiting);
  return {
    /** Returns whether this is the second tap of a double tap. */
    tap(single?: () => void, now = steadyNow()): boolean {
      cancel();
      if (now - lastTap <= window) {
        // A third tap begins anew.
        lastTap = -Infinity;
        return true;
      }
      lastTap = now;
      if (single) waiting = setTimeout(single, window);
      return false;
    },
    cancel,
  };
}
