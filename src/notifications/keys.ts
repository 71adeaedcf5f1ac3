/** Both lists of notifications, and the questions for news about them. */
export const notificationsKey = ["notifications"] as const;

export const notificationPrefsKey = ["me", "notificationPreferences"] as const;
