import type { NotificationRow } from "../records";

/**
 * The row with all that the list and the notice count on, also when a server leaves something out: a row that raises
 * would take the whole list along.
 */
export function filledNotification(row: NotificationRow): NotificationRow {
  const groupedIds = row.groupedIds ?? [row.id];
  return {
    ...row,
    groupedIds,
    text: row.text ?? "",
    href: row.href ?? "/notifikationer",
    template: { key: row.template?.key ?? "", params: row.template?.params ?? {} },
    otherActors: row.otherActors ?? [],
    notificationCount: row.notificationCount ?? groupedIds.length,
    unreadCount: row.unreadCount ?? (row.isRead ? 0 : 1),
    can: row.can ?? { markRead: false, delete: false },
  };
}
