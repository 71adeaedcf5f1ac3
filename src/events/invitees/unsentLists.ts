import { onWipe } from "@/session/cache/wipe";

/**
 * Lists as they were pasted: by an event's id those that couldn't be saved with it, which wait for the form in which it is
 * edited; and by the key of its draft that of an event which isn't made yet. They never lie on the phone: the addresses
 * are other people's.
 */
export const unsentLists = new Map<number | string, string>();
onWipe(() => unsentLists.clear());
