/** The list of all notifications; as a prefix, both lists. */
export const notificationsKey = ["notifications"] as const;
export const unreadNotificationsKey = [...notificationsKey, "unread"] as const;

/** One notification on a page of its own. */
export function notificationKey(id: number | null) {
  return ["notification", id] as const;
}

export const notificationPrefsKey = ["me", "notificationPreferences"] as const;
