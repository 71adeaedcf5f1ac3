import { onWipe } from "@/session/cache/wipe";

/**
 * Lists that couldn't be saved with their new events, as they were pasted, by the event's id. They wait for the form in
 * which the event is edited, and never lie on the phone: the addresses are other people's.
 */
export const unsentLists = new Map<number, string>();
onWipe(() => unsentLists.clear());
