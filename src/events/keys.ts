import type { QueryKey } from "@/session/cache/keys";
import type { When, Whose } from "./eventMessages";

/** As a prefix, every cached list of events. */
export const eventsKey = ["events"] as const;

/** A list of one group's events, or with "" of those in all of the user's groups. */
export function eventListKey(group: string, whose: Whose, when: When): QueryKey {
  return [...eventsKey, group, whose, when];
}

/** An event or, with more parts, what belongs to it: as a prefix, the event's key names all of that. */
export function eventKey(id: number, ...parts: readonly unknown[]): QueryKey {
  return ["event", id, ...parts];
}
