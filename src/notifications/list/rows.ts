import type { IoniconName } from "@/ui/icons/Ionicons";
import type { NotificationResults, NotificationRow } from "../records";

/** The ids of the single notifications that a row stands for, its own first. */
export function idsOf({ id, groupedIds }: Pick<NotificationRow, "id" | "groupedIds">): readonly number[] {
  return groupedIds.length > 1 ? groupedIds : [id];
}

/** What changes in a row of which another number is unread. */
export function setUnreadCount(
  row: NotificationRow,
  count: number,
): Pick<NotificationRow, "unreadCount" | "isRead" | "can"> {
  const unreadCount = Math.min(Math.max(count, 0), row.notificationCount);
  const can = unreadCount > row.unreadCount ? { ...row.can, markRead: true } : row.can;
  return { unreadCount, isRead: unreadCount === 0, can };
}

/** Whether a cached value is a row of the notifications. */
export function isNotification(value: object): value is NotificationRow {
  return "groupedIds" in value && "unreadCount" in value;
}

export function isRow(id: number | null) {
  return (value: object): value is NotificationRow => isNotification(value) && value.id === id;
}

export function markedIds(answer: NotificationResults | null): number[] {
  return (answer?.results ?? []).filter(({ status }) => status === "marked").map(({ id }) => id);
}

/** Whether a row can be marked read, or unread again. */
export function canToggle({ isRead, can }: NotificationRow): boolean {
  return isRead || can.markRead;
}

export function toggleIcon({ isRead }: NotificationRow): IoniconName {
  return isRead ? "mail-unread-outline" : "mail-open-outline";
}
