import type { NotificationRow } from "../records";

/** The row with what follows from its other fields, where a server leaves it out. */
export function filledNotification(row: NotificationRow): NotificationRow {
  const groupedIds = row.groupedIds ?? [row.id];
  return {
    ...row,
    groupedIds,
    href: row.href || "/notifikationer",
    notificationCount: row.notificationCount ?? groupedIds.length,
    unreadCount: row.unreadCount ?? (row.isRead ? 0 : 1),
  };
}
