import type { CalendarEntry } from "./calendar";

/** A browser has no calendar to open. */
export async function openNewCalendarEntry(_entry: CalendarEntry): Promise<void> {
  throw new Error("No calendar");
}
