/*
 * Builds a full notification row for tests, whose ids and counts agree. The given fields are
 * spread last and replace defaults one by one: whoever passes isRead as true must pass unreadCount
 * as 0 too.
 */
import type { NotificationRow } from "../records";

/** A notification of a test's own: unread, and of nobody in particular. */
export function testNotification(id: number, fields: Partial<NotificationRow> = {}): NotificationRow {
  return {
    id,
    notificationType: "reply",
    isRead: false,
    createdAt: "2026-03-02T08:00:00Z",
    text: `Notifikation ${id}`,
    href: "/grupper/haven",
    template: { key: "reply", params: {} },
    actor: null,
    otherActors: [],
    uniqueActorCount: 0,
    groupedIds: [id],
    notificationCount: 1,
    unreadCount: 1,
    excerpt: null,
    group: null,
    groupCoverImageUrl: null,
    postId: null,
    commentId: null,
    can: { markRead: true, delete: true },
    ...fields,
  };
}
