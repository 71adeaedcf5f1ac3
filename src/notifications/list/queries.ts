/*
 * Gives the list its pages of notifications, either all or the unread ones, and asks again at
 * intervals while they are on screen. Answers are filled up by `filledNotification` and then pass
 * through `notificationWrites`, the same object that the writes go through.
 */
import { useApi } from "@/session/api/ApiContext";
import type { HeadRule } from "@/session/cache/mergeHead";
import { usePages, type PagedRows } from "@/session/cache/usePages";
import { useBadgeFollows } from "@/session/useBadgeFollows";
import { useOnScreen } from "@/session/useOnScreen";
import { notificationsKey, unreadNotificationsKey } from "../keys";
import type { NotificationRow } from "../records";
import { filledNotification } from "./filled";
import { idsOf } from "./rows";
import { notificationWrites } from "./writes";

const POLL_MS = 5000;
/**
 * New rows are matched by all ids a row stands for, since one row can group several notifications.
 */
const NEWEST_FIRST: HeadRule<NotificationRow> = { idsOf, sortedBy: ({ createdAt }) => createdAt };

/**
 * The account's notifications, newest first. While the list can be seen it asks for changes, and the tab's badge follows
 * it.
 */
export function useNotifications(focused: boolean, unreadOnly = false): PagedRows<NotificationRow> {
  const api = useApi();
  const live = useOnScreen(focused);
  const list = usePages<NotificationRow>({
    key: unreadOnly ? unreadNotificationsKey : notificationsKey,
    // Spreading `false` adds nothing, so the parameter is absent without the filter; with it, it
    // is the string "true".
    ask: async (page) => {
      const answer = await api.notifications({ ...page, ...(unreadOnly && { unreadOnly: "true" }) });
      return notificationWrites.over({ ...answer, data: (answer.data ?? []).map(filledNotification) });
    },
    polls: live,
    pollMs: POLL_MS,
    head: NEWEST_FIRST,
  });
  // Rows are counted, not single notifications: a group with three unread adds 1. Before the first
  // answer the count is undefined and not 0.
  useBadgeFollows(live, list.rows?.filter(({ unreadCount }) => unreadCount > 0).length);
  return list;
}
