import type { LocalTime } from "./localTimes";

/** The end of an event as it is picked: mostly a time of the day on which it starts. */
export interface EventEnd {
  endOtherDay: boolean;
  /** "22:30", on the start's day; empty without an end. */
  endTime: string;
  /** The whole end, when it is on another day. */
  endsAt: LocalTime;
}

const DAY_LENGTH = "2026-05-01".length;

/** The day of a time, "2026-05-01". */
export const dayOf = (local: LocalTime) => local.slice(0, DAY_LENGTH);
/** Its time of day, "18:30". */
export const clockOf = (local: LocalTime) => local.slice(DAY_LENGTH + 1);

export function composeEnd(start: LocalTime, { endOtherDay, endTime, endsAt }: EventEnd): LocalTime {
  if (endOtherDay) return endsAt;
  return start && endTime && `${dayOf(start)}T${endTime}`;
}

export function splitEnd(start: LocalTime, end: LocalTime): EventEnd {
  const endOtherDay = end !== "" && dayOf(start) !== dayOf(end);
  return { endOtherDay, endTime: clockOf(end), endsAt: endOtherDay ? end : "" };
}
