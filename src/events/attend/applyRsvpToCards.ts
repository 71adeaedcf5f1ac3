import { patchEverywhere } from "@/session/cache/everywhere";
import { isRecord } from "@/session/isRecord";
import type { EventRecord, RsvpAnswer } from "../records";

type EventCopy = Pick<EventRecord, "id" | "rsvpSummary" | "myRsvp">;

/** Writes an answer into every cached copy of its event: the posts that announce it, the lists, and its own record. */
export function applyRsvpToCards(eventId: number, { rsvpSummary, myRsvp }: RsvpAnswer): void {
  const isCopy = (value: object): value is EventCopy =>
    isRecord(value) && value.id === eventId && "myRsvp" in value;
  patchEverywhere(isCopy, () => ({ rsvpSummary, myRsvp }));
}
