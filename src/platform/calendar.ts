import { startActivityAsync } from "expo-intent-launcher";

export interface CalendarEntry {
  title: string;
  start: Date;
  end: Date;
  description: string;
  location?: string;
}

/**
 * Opens the phone's own calendar on a new entry, filled in, which the user then saves: the app itself needs no access
 * to calendars. Ends when the user is back, and fails when the phone has no calendar that takes it.
 */
export async function openNewCalendarEntry({
  title,
  start,
  end,
  description,
  location,
}: CalendarEntry): Promise<void> {
  await startActivityAsync("android.intent.action.INSERT", {
    data: "content://com.android.calendar/events",
    extra: {
      title,
      beginTime: start.getTime(),
      endTime: end.getTime(),
      description,
      ...(location && { eventLocation: location }),
    },
  });
}
