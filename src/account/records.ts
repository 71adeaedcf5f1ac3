import type { GroupReference, MemberRole } from "@/groups/records";
import type { Instant, Person, PictureSizes, PlaceToken } from "@/session/records";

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

export interface Profile {
  id: number;
  name: string | null;
  firstName: string | null;
  lastName: string | null;
  bioText: string | null;
  baseLocation: PlaceToken | null;
  links?: ProfileLink[];
  avatar: PictureSizes;
  coverUrl: string | null;
  /** When the person confirmed who they are. */
  mitIdVerifiedAt: Instant | null;
  /** Groups that both are in: some of them, and how many there are in all. */
  groups: (GroupReference & { role: MemberRole; coverImageUrl: string | null })[];
  groupCount: number;
  createdAt?: Instant;
  isBot?: boolean;
  can: ProfilePermissions;
}

export interface ProfileLink {
  url: string;
  label: string | null;
}

export interface ProfilePermissions {
  /** True on the viewer's own profile only. */
  edit: boolean;
  message: boolean;
  block: boolean;
  /** The viewer has blocked the person. */
  unblock: boolean;
}

/** Whether the viewer can write to a person, and where they already do. */
export interface MessagingCheck {
  canMessage: boolean;
  /** Why not. "recipient_setting": the person hears only from people who share a group with them. */
  reason: string | null;
  conversationId: number | null;
  /** A conversation with the person that the viewer has left. */
  leftConversationId?: number | null;
  /** The conversation waits for the viewer's answer. */
  isRequest?: boolean | null;
}

/** The fields of the account that the user changes. Only those present are changed. */
export interface AccountChange {
  firstName?: string | null;
  lastName?: string | null;
  bioText?: string;
  baseLocation?: PlaceToken | null;
  links?: ProfileLink[];
  avatarUploadId?: number | null;
  coverUploadId?: number | null;
  dmSharedGroupsOnly?: boolean;
  locale?: string;
  theme?: string;
  textSize?: string;
  boldText?: boolean;
  highContrast?: boolean;
}

/** A link of the user's own that brings new people to the service. */
export interface PersonalInviteLink {
  id: number;
  label: string | null;
  /** Recommended to those who sign up through it. */
  groups: GroupReference[];
  signupCount: number;
  notifySignups: boolean;
  createdAt: Instant;
}

export interface NewInviteLink {
  groupIds: number[];
  label?: string;
  notifySignups?: false;
}

/** How the user proves who they are before the account changes: by password, or by a code sent by e-mail. */
export type IdentityProof = { currentPassword: string } | { emailCode: string };

export interface DeletionPreview {
  /** Comments too. */
  posts: number;
  messages: number;
  documents: number;
  events: number;
  /** The groups that would be left without an administrator. */
  soleAdminGroups: GroupReference[];
  lastSiteAdmin: boolean;
}

/** A copy of the user's data. */
export interface DataExport {
  id: number;
  status: "pending" | "ready" | "failed";
  filesize: number | null;
  requestedAt: Instant;
  completedAt: Instant | null;
  expiresAt: Instant | null;
}

/** Which files go into a copy of the user's data. */
export interface DataExportInclude {
  images: boolean;
  videos: boolean;
  files: boolean;
  /** Only together with `videos`. */
  videoOriginals: boolean;
}

export type Feedback = ({ message: string | null; imageUploadIds: number[] } | { voiceUploadId: number }) & {
  /** What the app runs on. */
  clientInfo?: string;
};

/** Where the user goes to confirm who they are. */
export interface MitidAppFlow {
  authorizeUrl: string;
  state: string;
}
