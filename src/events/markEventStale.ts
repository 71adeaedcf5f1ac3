import { queryClient } from "@/session/cache/queryClient";
import { eventKey, eventsKey } from "./keys";

/** After any change to an event: it, what belongs to it, and every list of events are read again. */
export function markEventStale(eventId: number): void {
  void queryClient.invalidateQueries({ queryKey: eventKey(eventId) });
  void queryClient.invalidateQueries({ queryKey: eventsKey });
}
