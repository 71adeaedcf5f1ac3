import { dropEverywhere, patchEverywhere } from "@/session/cache/everywhere";
import { queryClient } from "@/session/cache/queryClient";
import { isRecord } from "@/session/isRecord";
import { eventKey } from "./keys";
import type { EventRecord } from "./records";

/** What every copy of an event has that is drawn with its answers: also the card on the post that announces it. */
type EventCopy = Pick<EventRecord, "id" | "rsvpSummary" | "myRsvp">;

export function isEventCopy(id: number) {
  return (value: object): value is EventCopy => "id" in value && value.id === id && "myRsvp" in value;
}

/** Whether a cached value is the event's whole record, of which a page can be drawn. */
export function isEvent(id: number) {
  const isCopy = isEventCopy(id);
  return (value: object): value is EventRecord =>
    isCopy(value) && "discussionGroupId" in value && "can" in value;
}

/** Shows an event as the server has just sent it, wherever it is cached. */
export function showEventEverywhere(event: EventRecord): void {
  queryClient.setQueryData(eventKey(event.id), event);
  patchEverywhere(isEventCopy(event.id), () => event);
}

/** Takes a deleted event out of every cached list, and with it the posts that announce it. Its own record stays. */
export function dropEventEverywhere(id: number): void {
  const isCopy = isEventCopy(id);
  const announces = (value: unknown) => isRecord(value) && isRecord(value.event) && isCopy(value.event);
  dropEverywhere((value) => isCopy(value) || announces(value) || ("post" in value && announces(value.post)));
}
