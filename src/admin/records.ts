import type { Audience, GroupMemberRow, GroupReference, GroupSummary, PrivacyLevel } from "@/groups/records";
import type { Comment, Post } from "@/posts/records";
import type { Instant, Person } from "@/session/records";

/** One person's membership of a group, as its administrators see it. */
export interface Member extends GroupMemberRow {
  /** Null when the role comes from a group above. */
  id: number | null;
  groupId: number;
  status: "active" | "invited" | "pending" | "expelled" | "banned";
  joinedAt: Instant | null;
  /** For a request: when the person asked. */
  createdAt: Instant;
  /** By the text of each question. */
  applicationAnswers: Record<string, string> | null;
  banReason: string | null;
  /** Null for a ban that never ends. */
  bannedUntil: Instant | null;
  suspensionReason: string | null;
  /** On the viewer's own membership: they hear of reported content. */
  notifyOnFlags: boolean;
  can: MemberPermissions;
}

export interface MemberPermissions {
  approve: boolean;
  reject: boolean;
  ban: boolean;
  suspend: boolean;
  liftSuspension: boolean;
  expel: boolean;
  changeRole: boolean;
  readApplicationAnswers: boolean;
}

/** The viewer's own settings in a group. */
export interface MembershipChange {
  notifyOnFlags?: boolean;
  hasVisited?: true;
}

export interface GroupRule {
  id: number;
  /** Its number in the group's list, from 1. */
  position: number;
  title: string;
  body: string | null;
  createdAt?: Instant;
  can: { edit: boolean; delete: boolean };
}

export type RuleReference = Pick<GroupRule, "id" | "position" | "title">;

export interface NewRule {
  title: string;
  body: string | null;
}

export type RuleChange = Partial<NewRule> | { position: number };

export type FlagStatus = "pending" | "dismissed" | "post_hidden" | "post_deleted";

/** A report about a post or a comment, in the group's moderation queue. */
export interface Flag {
  id: number;
  group?: GroupReference;
  status: FlagStatus;
  createdAt: Instant;
  reason: string | null;
  /** Raised by the server, not by a person. */
  isAutomatic: boolean;
  /** Null when the account is gone, too. */
  reportedBy: Person | null;
  reportedRule: RuleReference | null;
  /** What was reported, as it is now. */
  content: FlagContent | null;
  /** What was reported, as it was then: sent once it has changed or can't be shown any more. */
  reportedCopy: ReportedCopy | null;
  reviewedBy: Person | null;
  reviewedAt: Instant | null;
  reviewNote: string | null;
  /** The rule that the decision names. */
  rule: RuleReference | null;
  can: { dismiss: boolean; hidePost: boolean; deletePost: boolean };
}

export type FlagContent = { container: { type: "group" } | { type: "event"; eventId: number } } & (
  | { state: "post"; post: Post }
  | { state: "comment"; comment: Comment }
  | { state: "removed"; removed: RemovedContent }
);

export interface RemovedContent {
  author: Person | null;
  isComment: boolean;
  title: string | null;
  bodyHtml: string;
}

export interface ReportedCopy {
  because: "deleted" | "edited" | "unavailable";
  title: string | null;
  bodyHtml: string;
}

export interface BannedWord {
  id: number;
  word: string;
  createdAt?: Instant;
  can: { delete: boolean };
}

export type DmReportStatus = "pending" | "handled" | "dismissed";

/** A report about direct messages. */
export interface DmReport {
  id: number;
  status: DmReportStatus;
  createdAt: Instant;
  reason: string | null;
  reportedUser: Person | null;
  reportedBy: Person | null;
  /** The reported person's messages that came with the report. */
  messages: { text: string; createdAt: Instant }[];
  messageCount?: number;
  handledBy: Person | null;
  handledAt: Instant | null;
  note: string | null;
  can: { resolve: boolean };
}

/** An invitation that waits for its answer: to a user, or to an e-mail address. */
export interface GroupInvite {
  id: number;
  groupId: number;
  user: Person | null;
  email: string | null;
  invitedBy: Person;
  createdAt: Instant;
  lastSentAt: Instant;
}

/** Whom an invitation is for. */
export type Invitee = { userId: number } | { email: string };

/** The link through which anyone can join the group. Its address is asked for separately. */
export interface GroupInviteLink {
  id: number;
  groupId: number;
  createdBy: Person;
  createdAt: Instant;
  joinCount: number;
}

/** What a move to another place in the hierarchy would change. */
export interface MovePreview {
  /** Who can join the group after the move. */
  audience: Audience | null;
  /** Memberships in sub-groups that would end. */
  removedCount: number;
  /** The viewer would lose a membership. */
  actorRemoved: boolean;
}

/** Where a group goes: under another group, or out on its own. */
export type GroupMove = { parentGroupId: number } | { parentGroupId: null; privacyLevel: PrivacyLevel };

export type MoveTarget = Pick<GroupSummary, "id" | "slug" | "name" | "ancestors">;
