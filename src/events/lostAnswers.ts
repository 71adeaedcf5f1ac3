import type { Api } from "@/session/api/createApi";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import type { AttendanceAnswer, EventRecord } from "./records";

type Sent<Answer> = Promise<{ data: Answer }>;

/**
 * Sends what the viewer has decided about coming to an event. Its answer may get lost, or somebody else may have decided
 * first: it has failed only when the event, read again, isn't as `holds` wants it.
 */
export async function sendOrRead<Answer>(
  api: Pick<Api, "event">,
  eventId: number,
  send: () => Sent<Answer>,
  holds: (event: EventRecord) => boolean,
): Promise<Answer | AttendanceAnswer> {
  try {
    return (await send()).data;
  } catch (error) {
    // The event may not know of the newer decision yet.
    if (error instanceof NoLongerWanted) throw error;
    const event = await api.event(eventId).then(
      ({ data }) => data,
      () => null,
    );
    if (!event || !holds(event)) throw error;
    const { rsvpSummary, myRsvp, myAttendanceRequest = null } = event;
    return { rsvpSummary, myRsvp, myAttendanceRequest };
  }
}
