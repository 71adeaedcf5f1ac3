import type { Api } from "@/session/api/createApi";
import { findListed } from "@/session/api/findListed";
import type { Making } from "@/session/api/sendOnce";
import type { EventBody, EventRecord } from "../records";

/** How a new event is made, and found among the user's own when its answer was lost. */
export function makingEvent(
  api: Pick<Api, "createEvent" | "event" | "events">,
  openPath: (path: string) => void,
): Making<EventBody, EventRecord> {
  return {
    send: async (body, key) => (await api.createEvent(body, key)).data,
    find: ({ id }) => api.event(id),
    async seek({ title, startsAt }, since) {
      const isIt = (event: EventRecord) =>
        event.can.edit &&
        event.title.trim() === title.trim() &&
        Date.parse(event.startsAt) === Date.parse(startsAt) &&
        Date.parse(event.createdAt) > since;
      const seekIn = (past: boolean) =>
        findListed(
          (cursor) => api.events({ attending: true, past, cursor }),
          (events) => events.find(isIt) ?? null,
        );
      // It may have begun since.
      return (await seekIn(false)) ?? seekIn(true);
    },
    open: ({ id }) => openPath(`/begivenheder/${id}`),
  };
}
