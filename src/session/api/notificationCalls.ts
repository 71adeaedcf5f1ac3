import type { NotificationResults, NotificationRow, NotificationSelection } from "@/account/records";
import type { Polling, Requests } from "./requests";

export function notificationCalls({ get, post }: Requests) {
  return {
    notifications: (query?: Polling & { unreadOnly?: "true" }) =>
      get<NotificationRow[] | null>("/notifications", query),
    notification: (id: number) => get<NotificationRow>(`/notifications/${id}`),
    markNotificationsRead: (body: NotificationSelection) =>
      post<NotificationResults>("/notifications/read", body),
    markNotificationsUnread: (ids: number[]) => post<NotificationResults>("/notifications/unread", { ids }),
    deleteNotifications: (ids: number[]) => post<NotificationResults>("/notifications/delete", { ids }),
  };
}
