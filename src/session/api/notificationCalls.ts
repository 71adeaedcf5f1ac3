/*
 * Builds the calls for the user's notifications and for the preferences behind them. Notifications
 * are listed with `getMaybe`, so null is possible there, and are then marked or deleted in batches
 * by a body. Preferences exist for the user as a whole and, as overrides, for single groups; the
 * two have separate paths and are changed by separate calls.
 */
import type {
  GroupNotificationOverride,
  GroupOverrideDraft,
  NotificationPreferences,
  NotificationResults,
  NotificationRow,
  NotificationSelection,
} from "@/notifications/records";
import type { IdOrSlug, Nothing, Polling, Requests } from "./requests";
import { seg } from "./seg";

export function notificationCalls({ get, getMaybe, post, put, tell }: Requests) {
  return {
    notifications: (query?: Polling & { unreadOnly?: "true" }) =>
      getMaybe<NotificationRow[] | null>("/notifications", query),
    notification: (id: number) => get<NotificationRow>(`/notifications/${id}`),
    // Takes a selection, whereas marking as unread and deleting take plain ids.
    markNotificationsRead: (body: NotificationSelection) =>
      post<NotificationResults>("/notifications/read", body),
    markNotificationsUnread: (ids: number[]) => post<NotificationResults>("/notifications/unread", { ids }),
    // Deletes by post, because the ids travel in the body and one call can cover many.
    deleteNotifications: (ids: number[]) => tell.post<NotificationResults>("/notifications/delete", { ids }),
    notificationPreferences: () => get<NotificationPreferences>("/me/notification-preferences"),
    // Sets the group's override; `clearGroupNotifications` removes it at the same path.
    setGroupNotifications: (group: IdOrSlug, body: GroupOverrideDraft) =>
      put<GroupNotificationOverride>(`/me/notification-preferences/groups/${seg(group)}`, body),
    clearGroupNotifications: (group: IdOrSlug) =>
      tell.remove<Nothing>(`/me/notification-preferences/groups/${seg(group)}`),
    // Patches with only the fields given, while a group's override is put as one draft.
    updateNotificationPreferences: (body: Partial<NotificationPreferences>) =>
      tell.patch<NotificationPreferences>("/me/notification-preferences", body),
  };
}
