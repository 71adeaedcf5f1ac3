import { queryClient } from "@/session/cache/queryClient";
import { showEventEverywhere } from "./cachedEvents";
import { eventKey, eventsKey } from "./keys";
import type { EventRecord } from "./records";

/**
 * After any change to an event: it, what belongs to it, and every list of events are read again, and the posts that
 * announce it follow. Resolves once what is on screen has been read.
 */
export async function markEventStale(eventId: number): Promise<void> {
  await Promise.all([
    queryClient.invalidateQueries({ queryKey: eventKey(eventId) }),
    queryClient.invalidateQueries({ queryKey: eventsKey }),
  ]);
  const read = queryClient.getQueryState<EventRecord>(eventKey(eventId));
  if (read?.data && !read.isInvalidated) showEventEverywhere(read.data);
}
