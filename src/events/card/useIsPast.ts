import type { Instant } from "@/session/records";
import { useAsOfNow } from "@/ui/text/useClock";
import { isPast } from "../eventLabels";

/** Draws anew when the event begins. */
export function useIsPast(startsAt: Instant): boolean {
  return useAsOfNow(startsAt, (now) => isPast(startsAt, now));
}
