/*
 * Builds the full record of a group from its short reference, some fixed values for the sample
 * groups and the viewer's membership in the store. Rights, the unread count and the pending counts
 * are worked out from that membership each time, and no record is kept between calls. A changed
 * membership therefore shows in the next record.
 */
import type { GroupReference } from "@/groups/records";
import type { Post } from "@/posts/records";
import type { DemoGroup, DemoWorld } from "../area";
import { described } from "../description";
import { CARGO_BIKES, GARDEN, NEIGHBOURS, WORKSHOP } from "../groups";
import { DAY_MINUTES, minutesBefore } from "../times";
import { needsApproval, shownPosts, type PostStore } from "./store";

const DESCRIPTIONS: Record<number, string> = {
  [GARDEN.id]:
    "Vi dyrker grøntsager, blomster og naboskab i gården bag Baggårdsvej, og der er altid plads til en til.",
  [WORKSHOP.id]: "Et åbent værksted, hvor vi hver torsdag lærer hinanden at reparere cykler.",
  [NEIGHBOURS.id]: "Fællesskabet for alle, der vil gøre Nørrebro grønnere, et tag og en baggård ad gangen.",
  [CARGO_BIKES.id]: "Vi deler to ladcykler og skiftes til at holde dem kørende.",
};

const MEMBER_COUNTS: Record<number, number> = { [GARDEN.id]: 48, [NEIGHBOURS.id]: 1204 };

/**
 * A post that was never opened counts as unread even without comments; a seen one counts once it
 * has unread comments, and as one however many there are.
 */
const isUnreadIn =
  ({ id }: GroupReference) =>
  ({ group, viewerLastSeenAt, unreadCommentCount }: Post): boolean =>
    group.id === id && (viewerLastSeenAt === null || unreadCommentCount > 0);

/** A sample group as the viewer's present membership makes it. */
export function groupRecord(world: DemoWorld, store: PostStore, group: GroupReference): DemoGroup {
  const isUmbrella = group.id === NEIGHBOURS.id;
  const isGarden = group.id === GARDEN.id;
  const standsAlone = isUmbrella || (isGarden && world.storeShots);
  const depth = isUmbrella ? 1 : 2;
  // Without a membership the viewer may join, and may read if the group needs no approval. A
  // pending one can be withdrawn, but it allows neither joining again nor what an active member
  // may do.
  const membership = store.memberships.get(group.id) ?? null;
  const active = membership?.status === "active";
  // A role other than member or admin may moderate but not administer; without an active
  // membership, no role gives either.
  const moderate = active && membership.role !== "member";
  const administer = active && membership.role === "admin";
  // The three sizes asked for below are all 3:1, so inline pictures can reuse one drawing for
  // them.
  const cover = (width: number, height: number) =>
    group.id === CARGO_BIKES.id ? null : world.picture(`cover-${group.slug}`, width, height);

  // The group's own fields come first, so the ones set below win where names meet.
  return {
    ...group,
    ...described(DESCRIPTIONS[group.id] ?? null),
    privacyLevel: needsApproval(group) ? "private_group" : "public_group",
    welcomeGreeting: null,
    point: null,
    requiresApproval: needsApproval(group),
    applicationQuestions:
      group.id === CARGO_BIKES.id ? ["Hvor bor du?", "Hvad skal du bruge en ladcykel til?"] : [],
    memberCount: MEMBER_COUNTS[group.id] ?? 23,
    memberCountBasis: "live",
    coverImageUrl: cover(1200, 400),
    coverThumbUrl: cover(96, 32),
    coverThumbUrl2x: cover(240, 80),
    baseLocation: isUmbrella ? null : "postnummer:2200",
    parentGroup: standsAlone ? null : NEIGHBOURS,
    ancestors: standsAlone ? [] : [{ ...NEIGHBOURS, depth: 1 }],
    depth,
    audience: isUmbrella ? null : "open",
    subGroupCount: isUmbrella ? 3 : 0,
    moderationMode: "flag_mode",
    allowAnonymousPosts: true,
    allowPublicPosts: true,
    customEmojisEnabled: true,
    customEmojisWhoCanAdd: "members",
    documentsWhoCanUpload: "members",
    documentCount: isGarden ? 3 : 0,
    customEmojiCount: isGarden ? 2 : 0,
    isFavourite: membership?.isFavourite ?? false,
    unreadCount: active ? shownPosts(world, store).filter(isUnreadIn(group)).length : 0,
    hiddenTabs: group.id === WORKSHOP.id ? ["medier"] : null,
    viewerMembership: membership && {
      ...membership,
      showWelcome: false,
      suspendedUntil: null,
      suspensionReason: null,
    },
    can: {
      readContent: active || !needsApproval(group),
      createPost: active,
      comment: active,
      react: active,
      join: !membership,
      withdraw: membership?.status === "pending",
      leave: active,
      uploadDocument: active,
      moderate,
      administer,
      move: administer,
      createSubGroup: administer && depth < 3,
    },
    pendingCounts: moderate ? { requests: 2, flags: 1, spamReports: 0 } : null,
    createdAt: minutesBefore(world, 400 * DAY_MINUTES),
  };
}
