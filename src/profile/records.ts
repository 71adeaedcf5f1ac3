import type { GroupReference, MemberRole } from "@/groups/records";
import type { Instant, PictureSizes, PlaceToken } from "@/session/records";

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
