import type { Api } from "@/session/api/createApi";
import { sendOrRead } from "@/session/api/sendOrRead";
import type { AttendanceAnswer } from "./records";

/**
 * Sends what the viewer has decided about coming to an event. It has failed only when the event, read again, isn't as
 * `holds` wants it.
 */
export function sendOrReadEvent<Answer>(
  api: Pick<Api, "event">,
  eventId: number,
  send: () => Promise<{ data: Answer }>,
  holds: (event: AttendanceAnswer) => boolean,
): Promise<Answer | AttendanceAnswer> {
  const read = async (): Promise<AttendanceAnswer> => {
    const { rsvpSummary, myRsvp, myAttendanceRequest = null } = (await api.event(eventId)).data;
    return { rsvpSummary, myRsvp, myAttendanceRequest };
  };
  return sendOrRead(async () => (await send()).data, read, holds);
}
