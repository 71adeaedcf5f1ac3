import { notificationsKey } from "@/notifications/keys";
import { idsOf, isNotification, markedIds, setUnreadCount } from "@/notifications/list/rows";
import type { NotificationResults, NotificationRow } from "@/notifications/records";
import { patchEverywhere } from "@/session/cache/everywhere";
import { queryClient } from "@/session/cache/queryClient";
import { dismissReadNotifications } from "@/session/push";

/**
 * What the server has marked read is read in the phone's tray and in the lists too. These ask only for their newest rows
 * again, and the read ones may stand further down.
 */
export function takeInRead(answer: NotificationResults | null): void {
  const marked = new Set(markedIds(answer));
  const countIn = (row: NotificationRow) => idsOf(row).filter((id) => marked.has(id)).length;
  patchEverywhere(
    (value): value is NotificationRow => isNotification(value) && countIn(value) > 0,
    (row) => setUnreadCount(row, row.unreadCount - countIn(row)),
    ([family]) => family === notificationsKey[0],
  );
  dismissReadNotifications([...marked]);
  void queryClient.invalidateQueries({ queryKey: notificationsKey });
}
