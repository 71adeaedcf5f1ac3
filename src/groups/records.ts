import type { RichBlock } from "@/richText/records";
import type { Attachment } from "@/media/records";
import type { Instant, MapPoint, Person, PictureSizes, PlaceToken } from "@/session/records";

/** A group as other records name it. */
export interface GroupReference {
  id: number;
  slug: string;
  name: string;
}

/** Secret groups are found only by those who have the link. */
export type PrivacyLevel = "public_group" | "private_group" | "secret_group";

/** Who may find and join a sub-group: anyone whom its privacy level admits, or members of the group above. */
export type Audience = "open" | "members_only";

export type MemberRole = "admin" | "moderator" | "member";

/** The tabs of a group's page, by the words of their paths. */
export type GroupTabKey =
  "opslag" | "om" | "begivenheder" | "medlemmer" | "medier" | "dokumenter" | "undergrupper" | "emojis";

export interface Group extends GroupReference {
  createdAt: Instant;
  coverImageUrl: string | null;
  description: string | null;
  descriptionBlocks: RichBlock[] | null;
  /** Null stands for the client's own greeting. */
  welcomeGreeting: string | null;
  baseLocation: PlaceToken | null;
  point: MapPoint | null;
  privacyLevel: PrivacyLevel;
  requiresApproval: boolean;
  applicationQuestions: string[];
  /** Null and missing count as "open". */
  audience?: Audience | null;
  memberCount: number;
  /** Posts that the viewer hasn't read. */
  unreadCount: number;
  documentCount: number;
  subGroupCount: number;
  customEmojiCount: number;
  customEmojisEnabled: boolean;
  customEmojisWhoCanAdd: "members" | "admins_only";
  documentsWhoCanUpload: "members" | "moderators_only";
  allowAnonymousPosts: boolean;
  /** In a group that isn't public, single posts may be made visible to everyone. */
  allowPublicPosts: boolean;
  /** Posts are flagged after they are published, or held back until they are approved. */
  moderationMode: "flag_mode" | "approval_mode";
  hiddenTabs: GroupTabKey[] | null;
  /** 1 to 3; missing counts as 1. */
  depth?: number;
  /** The groups above this one, outermost first. */
  ancestors?: GroupAncestor[];
  parentGroup: GroupReference | null;
  viewerMembership?: ViewerMembership | null;
  /** Null for those who may not moderate. */
  pendingCounts: PendingCounts | null;
  can: GroupPermissions;
}

/** A row of a list of groups. It has every field, so that a group's page can open from it at once. */
export type GroupSummary = Group;

export interface GroupAncestor extends GroupReference {
  depth: number;
}

export interface ViewerMembership {
  status: "active" | "pending" | "invited";
  role: MemberRole;
  /** Until then the viewer can read but not write. */
  suspendedUntil: Instant | null;
}

export interface GroupPermissions {
  readContent: boolean;
  createPost: boolean;
  join: boolean;
  leave: boolean;
  /** The viewer may take back a request to join. */
  withdraw: boolean;
  uploadDocument: boolean;
  moderate: boolean;
  administer: boolean;
  createSubGroup: boolean;
  move: boolean;
}

/** What waits for the group's moderators. */
export interface PendingCounts {
  requests?: number;
  flags?: number;
  spamReports?: number;
}

/** The sub-groups that a member leaves together with this group. */
export interface LeavePreview {
  alsoLeaves: { name: string }[];
}

/** What would be undone if only members of the group above could be in this one. */
export interface AudiencePreview {
  /** May be shorter than `removedCount`. */
  removed: { status: "active" | "pending" | "invited"; user: { name: string | null } }[];
  removedCount: number;
  /** Invitations besides those in `removed`. */
  withdrawnInviteCount: number;
  /** Memberships that would end in the group's own sub-groups. */
  descendantRemovedCount: number;
  /** The viewer would lose their own membership. */
  actorRemoved: boolean;
}

export interface GroupCount {
  total: number;
  withoutLocation: number;
}

export interface NearGroups {
  near: { group: GroupSummary; distanceM: number }[];
  inYourArea: GroupSummary[];
  /** Null when the user has chosen no area. Approximate: distances count from the middle of the area. */
  origin: { point: MapPoint; approximate: boolean } | null;
}

export interface GroupChatInfo {
  /** Null when the group has no chat. */
  conversationId: number | null;
  can: { create: boolean };
}

/** A row of a group's list of members. */
export interface GroupMemberRow {
  user: Person;
  role: MemberRole;
  /** The role comes from a group above. */
  isInherited: boolean;
  inheritedFrom: GroupReference | null;
  suspendedUntil: Instant | null;
}

export interface WelcomeInfo {
  inviter: { name: string | null; avatar: Pick<PictureSizes, "medium"> } | null;
  groups: Pick<GroupSummary, "id" | "slug" | "name" | "privacyLevel" | "coverImageUrl">[];
}

/** A picture or a video of the group's gallery, with the post that holds it. */
export interface GalleryEntry extends Attachment {
  postId: number;
  postTitle: string | null;
  createdAt: Instant;
  author: Person | null;
}

export interface GroupDocument {
  id: number;
  title: string;
  filename: string;
  extension: string | null;
  filesize: number;
  url: string;
  createdAt: Instant;
  uploadedBy: Person | null;
  folder: { id: number; name: string } | null;
  /** Only in a document that was fetched alone. */
  group?: GroupReference;
  can: { delete: boolean };
}

export interface DocumentFolder {
  id: number;
  name: string;
  documentCount: number;
}

export interface NewDocument {
  uploadId: number;
  title?: string;
  /** Null puts it outside every folder. */
  folderId: number | null;
}

/** A group's own emoji. */
export interface CustomEmoji {
  id: number;
  /** Without colons. */
  shortcode: string;
  url: string;
  createdBy: Person | null;
  can: { delete: boolean };
}

/** Whether a group can still give an emoji this name, and what stands in the way. */
export interface ShortcodeCheck {
  shortcode: string;
  available: boolean;
  conflict: "standard" | "group" | "invalid" | null;
}

/** The settings of a group that its administrators change. */
export type GroupChange = Partial<
  Pick<
    Group,
    | "name"
    | "description"
    | "baseLocation"
    | "point"
    | "privacyLevel"
    | "requiresApproval"
    | "applicationQuestions"
    | "audience"
    | "customEmojisEnabled"
    | "customEmojisWhoCanAdd"
    | "documentsWhoCanUpload"
    | "allowAnonymousPosts"
    | "allowPublicPosts"
    | "moderationMode"
    | "hiddenTabs"
  >
> & {
  coverImageUploadId?: number | null;
  /** The administrator has seen who goes when only members of the group above may stay. */
  confirmRemovals?: true;
};

export type SearchHit = GroupHit | EventHit | PostHit;

interface Hit {
  id: number;
  title: string;
  permalink: string;
  createdAt?: Instant;
}

export interface GroupHit extends Hit {
  resultType: "group";
  slug?: string;
  coverImageUrl: string | null;
  memberCount?: number;
  privacyLevel: PrivacyLevel;
}

export interface EventHit extends Hit {
  resultType: "event";
  startsAt: Instant;
  group?: Pick<GroupReference, "name"> & Partial<GroupReference>;
  isPrivate: boolean;
}

export interface PostHit extends Hit {
  resultType: "post";
  /** Null for an anonymous post; missing when the hit tells nothing about its author. */
  author?: Person | null;
  postTitle?: string | null;
  /** Offsets count UTF-16 code units; `end` is exclusive. */
  snippet?: { text: string; highlights: { start: number; end: number }[] };
  group: Pick<GroupReference, "id" | "name"> & Partial<GroupReference>;
  groupCoverImageUrl: string | null;
  createdAt: Instant;
}
