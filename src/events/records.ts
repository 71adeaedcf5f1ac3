import type { RichBlock } from "@/richText/records";
import type { GroupReference } from "@/groups/records";
import type { Instant, MapPoint, Person } from "@/session/records";

export interface EventRecord {
  id: number;
  title: string;
  /** Markdown, with mentions. */
  description: string | null;
  descriptionHtml: string | null;
  descriptionBlocks: RichBlock[] | null;
  faq?: EventQuestion[];
  location: string | null;
  locationUrl: string | null;
  point: MapPoint | null;
  /** Of the point; shown only together with it. */
  address: string | null;
  startsAt: Instant;
  endsAt: Instant | null;
  /** The most people who can come. Null and 0: any number. */
  capacity: number | null;
  coverUrl: string | null;
  coverUploadId: number | null;
  /** Shown only inside its groups. */
  isPrivate: boolean;
  /** Public by its own setting, not only because a group of it is. */
  isPublic: boolean;
  /** People outside its groups can open it. */
  isPubliclyVisible: boolean;
  /** It has a page where anyone can sign up. */
  openSignup: boolean;
  /** The group that people who sign up there join. */
  signupGroup: (GroupReference & { joinsAsRequest: boolean }) | null;
  /** Stands in place of the people who organise it. */
  hostGroup: (GroupReference & { imageUrl: string | null }) | null;
  createdBy: Person | null;
  editors?: Person[];
  inviteOnly?: boolean;
  /** What the organisers ask those who want to come. */
  requestQuestion: string | null;
  myRsvp: RsvpStatus | null;
  myAttendanceRequest?: OwnAttendanceRequest | null;
  rsvpSummary: RsvpSummary;
  /** Null for those who don't manage attendance. */
  pendingRequestCount: number | null;
  /** Some of those who are going. */
  goingAvatars: Person[];
  postCount: number;
  commentCount: number;
  groups: GroupReference[];
  discussionGroupId: number;
  muted: boolean;
  createdAt: Instant;
  can: EventPermissions;
}

/** What a post that announces an event shows of it. */
export type AnnouncedEvent = Pick<
  EventRecord,
  "id" | "title" | "startsAt" | "endsAt" | "location" | "inviteOnly" | "coverUrl" | "rsvpSummary" | "myRsvp"
> & { can: Pick<EventPermissions, "rsvp" | "rsvpGoing"> };

export interface EventQuestion {
  question: string;
  /** Markdown. */
  answer: string;
  answerHtml: string | null;
  answerBlocks: RichBlock[] | null;
}

export interface EventPermissions {
  edit: boolean;
  delete: boolean;
  manageEditors: boolean;
  rsvp: boolean;
  /** False when the event is full and the viewer isn't among those who are going. */
  rsvpGoing: boolean;
  comment: boolean;
  commentWithAttachment: boolean;
  /** Missing allows. */
  readDiscussion?: boolean;
  /** Missing refuses. */
  requestAttendance?: boolean;
  /** Missing refuses. */
  manageAttendance?: boolean;
}

export type RsvpStatus = "going" | "interested" | "not_going";

export interface RsvpSummary {
  goingCount: number;
  interestedCount: number;
  notGoingCount: number;
}

/** The viewer's own wish to come. Once approved it is no longer a request: the viewer is then "going". */
export interface OwnAttendanceRequest {
  status: "pending" | "declined";
  note: string | null;
  /** From the organisers. */
  responseMessage: string | null;
  createdAt: Instant;
  decidedAt: Instant | null;
}

export interface AttendanceRequest extends OwnAttendanceRequest {
  user: Person;
  mitIdVerifiedAt: Instant | null;
  memberSince: Instant | null;
  /** Some of the groups that the requester shares with the viewer, and how many there are in all. */
  sharedGroups: { groups: { name: string }[]; total: number } | null;
  can?: { message: boolean };
}

/** What the viewer's answer changed in the event. */
export interface RsvpAnswer {
  rsvpSummary: RsvpSummary;
  myRsvp: RsvpStatus | null;
}

export interface AttendanceAnswer extends RsvpAnswer {
  myAttendanceRequest: OwnAttendanceRequest | null;
}

export type AttendanceDecision =
  | { userIds: number[]; decision: "approve" }
  | { userIds: number[]; decision: "decline"; message: string | null };

export interface AttendanceDecisionAnswer {
  /** How many people were approved and declined. */
  approved: number;
  declined: number;
  rsvpSummary: RsvpSummary;
  pendingRequestCount: number | null;
}

export interface RsvpRow {
  user: Person;
  status: RsvpStatus;
  createdAt: Instant;
}

export interface InviteeList {
  invitees: { email: string; status: "attending" | "declined" | "not_responded" }[];
  counts: { total: number; attending: number; declined: number; notResponded: number };
}

export interface SavedInviteeList extends InviteeList {
  added: number;
  removed: number;
  autoApproved: number;
}

/** An event as the editor sends it. */
export interface EventBody {
  title: string;
  description: string | null;
  faq: { question: string; answer: string }[];
  location: string | null;
  locationUrl: string | null;
  point?: MapPoint | null;
  address?: string | null;
  startsAt: Instant;
  endsAt: Instant | null;
  capacity: number | null;
  coverUploadId?: number | null;
  isPublic: boolean;
  isPrivate: boolean;
  openSignup: boolean;
  signupGroupId: number | null;
  hostGroupId: number | null;
  groupIds: number[];
  inviteOnly: boolean;
  requestQuestion?: string | null;
}
