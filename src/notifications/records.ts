import type { GroupReference } from "@/groups/records";
import type { Instant, Person } from "@/session/records";

/** One row of the notifications. It can stand for several notifications of the same kind about the same thing. */
export interface NotificationRow {
  /** The first of `groupedIds`. */
  id: number;
  notificationType: string;
  /** True exactly when `unreadCount` is 0. */
  isRead: boolean;
  createdAt: Instant;
  /** Written by the server; begins with the actor's name when `template` holds one. */
  text: string;
  /** The path that the row opens. */
  href: string;
  template: { key: string; params: NotificationParams };
  /** Null when no person caused it. */
  actor: Person | null;
  otherActors: Person[];
  uniqueActorCount: number;
  groupedIds: number[];
  notificationCount: number;
  unreadCount: number;
  excerpt: string | null;
  group: GroupReference | null;
  groupCoverImageUrl: string | null;
  postId: number | null;
  commentId: number | null;
  can: { markRead: boolean; delete: boolean };
}

export interface NotificationParams {
  actorName?: string;
  /** These tell the author of a refused post or comment why it was refused. */
  isComment?: boolean;
  /** "hidden" or "deleted". */
  removal?: string | null;
  rulePosition?: number | null;
  ruleTitle?: string | null;
  reviewNote?: string | null;
}

/** What a write to the notifications did to each of them. */
export interface NotificationResults {
  results: {
    id: number;
    status: "marked" | "already_read" | "already_unread" | "deleted" | "not_found";
  }[];
  okCount: number;
  failedCount: number;
}

/** Which notifications to mark read. */
export type NotificationSelection =
  { ids: number[] } | { all: true } | { postId: number } | { eventId: number };

export type NotificationTopic =
  | "Activity"
  | "Reactions"
  | "Mentions"
  | "Messages"
  | "Posts"
  | "Groups"
  | "Events"
  | "Moderation"
  | "Invites";

export type NotificationChannel = "push" | "email";

type NotificationSwitches = Record<`${NotificationChannel}${NotificationTopic}`, boolean>;

/** Hours are whole, from 0 to 23. */
export interface NotificationPreferences extends NotificationSwitches {
  /** Null when there are no quiet hours. */
  quietHoursStart: number | null;
  quietHoursEnd: number | null;
  dailyDigest: boolean;
  digestHour: number;
  timezone?: string;
  /** One for each group whose notifications the user has changed. */
  groupOverrides: GroupNotificationOverride[];
  can: { update: boolean };
}

/** What a group's notifications do differently. Null follows the account. */
export interface GroupOverrideDraft {
  muted: boolean;
  postsOverride: boolean | null;
  commentsOverride: boolean | null;
  eventsOverride: boolean | null;
  digestOverride: boolean | null;
  /** False: not even when it concerns the user. */
  aboutMeOverride: boolean | null;
  pushOverride: boolean | null;
  emailOverride: boolean | null;
}

export interface GroupNotificationOverride extends GroupOverrideDraft {
  groupId: number;
  group: GroupReference | null;
  can: { update: boolean; remove: boolean };
}
