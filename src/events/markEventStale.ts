import { queryClient } from "@/session/cache/queryClient";
import { eventKey, eventsKey } from "./keys";

/**
 * After any change to an event: it, what belongs to it, and every list of events are read again. Resolves once what is
 * on screen has been.
 */
export async function markEventStale(eventId: number): Promise<void> {
  await Promise.all([
    queryClient.invalidateQueries({ queryKey: eventKey(eventId) }),
    queryClient.invalidateQueries({ queryKey: eventsKey }),
  ]);
}
