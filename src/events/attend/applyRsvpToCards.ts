import { patchEverywhere } from "@/session/cache/everywhere";
import { isEventCopy } from "../cachedEvents";
import type { RsvpAnswer } from "../records";

/** Writes an answer into every cached copy of its event: the posts that announce it, the lists, and its own record. */
export function applyRsvpToCards(eventId: number, { rsvpSummary, myRsvp }: RsvpAnswer): void {
  patchEverywhere(isEventCopy(eventId), () => ({ rsvpSummary, myRsvp }));
}
