/** Both lists of notifications, and the questions for news about them. */
export const notificationsKey = ["notifications"] as const;

export function profileKey(userId: number) {
  return ["user", userId] as const;
}
