import type { GroupReference, MemberRole } from "@/groups/records";
import type { Instant } from "@/session/records";
import type { DemoGroup, DemoWorld } from "../area";
import { described } from "../description";
import { now } from "../times";

/** What follows from the viewer's membership, from the group's place among the others and from what happens in it. */
type Derived =
  | "parentGroup"
  | "ancestors"
  | "depth"
  | "subGroupCount"
  | "isFavourite"
  | "unreadCount"
  | "pendingCounts"
  | "can";

/** What the demo keeps of a group. The rest of its record is worked out whenever somebody reads it. */
export interface HeldGroup extends Omit<DemoGroup, Derived> {
  parentId: number | null;
  /** Who has made a group stays in it to run it. */
  isFounder: boolean;
  /** What was new by then has been seen. */
  visitedAt: Instant | null;
}

type Membership = NonNullable<DemoGroup["viewerMembership"]>;

export function membership(role: MemberRole, fields: Partial<Membership> = {}): Membership {
  return {
    status: "active",
    role,
    isFavourite: false,
    showWelcome: false,
    suspendedUntil: null,
    suspensionReason: null,
    ...fields,
  };
}

export const NO_COVER = { coverImageUrl: null, coverThumbUrl: null, coverThumbUrl2x: null };

type Cover = Pick<DemoGroup, keyof typeof NO_COVER>;

/** A cover in every size in which a record carries it. */
export function coverOf(picture: (width: number, height: number) => string): Cover {
  return {
    coverImageUrl: picture(1200, 400),
    coverThumbUrl: picture(96, 32),
    coverThumbUrl2x: picture(240, 80),
  };
}

/** A public group of its own with the server's usual settings, in which nothing has happened yet. */
export function heldGroup(world: DemoWorld, fields: GroupReference & Partial<HeldGroup>): HeldGroup {
  return {
    ...described(null),
    ...NO_COVER,
    parentId: null,
    isFounder: false,
    visitedAt: null,
    privacyLevel: "public_group",
    welcomeGreeting: null,
    point: null,
    baseLocation: null,
    requiresApproval: false,
    applicationQuestions: [],
    audience: null,
    memberCount: 1,
    memberCountBasis: "live",
    moderationMode: "flag_mode",
    allowAnonymousPosts: true,
    allowPublicPosts: true,
    customEmojisEnabled: true,
    customEmojisWhoCanAdd: "members",
    customEmojiCount: 0,
    documentsWhoCanUpload: "members",
    documentCount: 0,
    hiddenTabs: null,
    viewerMembership: null,
    createdAt: now(world),
    ...fields,
  };
}
