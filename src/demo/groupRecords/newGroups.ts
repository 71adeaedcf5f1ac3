/*
 * Turns the bodies of creation requests into held groups: one at the top level, one under an
 * existing group, or one made along with its parent. The three differ in where missing settings
 * come from, while the viewer becomes founder and administrator in each. The functions only build
 * and return a group; adding it to the book and choosing its id is left to the caller.
 */
import type { GroupCreateBody, SubGroupCreateBody } from "@/createGroup/records";
import type { DemoWorld } from "../area";
import { uploadedPicture } from "../attachments";
import { described } from "../description";
import { now } from "../times";
import { coverOf, type HeldGroup, heldGroup, membership, NO_COVER } from "./heldGroup";

export function uploadedCover(world: DemoWorld, uploadId: number | null | undefined) {
  // Both outcomes carry the same three cover fields, so spreading the result over a group replaces
  // its old cover completely.
  return uploadId ? coverOf((width, height) => uploadedPicture(world, uploadId, width, height)) : NO_COVER;
}

/** What the creation form sends becomes a group; what it leaves out takes the server's usual value. */
export function topLevelGroup(world: DemoWorld, id: number, body: Partial<GroupCreateBody>): HeldGroup {
  // A missing privacy level means a private group, and anything but a public one requires approval
  // below, whatever the body says. The "undergrupper" tab can't stay hidden when sub-groups are
  // sent along.
  const { name = "", privacyLevel = "private_group", hiddenTabs = [], subGroups = [] } = body;
  return heldGroup(world, {
    ...described(body.description ?? null),
    ...uploadedCover(world, body.coverImageUploadId),
    id,
    slug: slugOf(name, id),
    name,
    isFounder: true,
    viewerMembership: membership("admin"),
    privacyLevel,
    requiresApproval: privacyLevel !== "public_group" || Boolean(body.requiresApproval),
    applicationQuestions: body.applicationQuestions ?? [],
    baseLocation: body.baseLocation ?? null,
    point: body.point ?? null,
    documentsWhoCanUpload: body.documentsWhoCanUpload ?? "members",
    customEmojisEnabled: body.customEmojisEnabled ?? true,
    customEmojisWhoCanAdd: body.customEmojisWhoCanAdd ?? "admins_only",
    allowAnonymousPosts: body.allowAnonymousPosts ?? false,
    allowPublicPosts: body.allowPublicPosts ?? true,
    hiddenTabs: hiddenTabs.filter((tab) => tab !== "undergrupper" || subGroups.length === 0),
  });
}

/** A sub-group begins with the settings of the group above it, and nothing has happened in it yet. */
export function subGroup(
  world: DemoWorld,
  parent: HeldGroup,
  id: number,
  body: Partial<SubGroupCreateBody>,
): HeldGroup {
  // Only the privacy level falls back to the parent's here; other settings come with the spread
  // below.
  const { name = "", privacyLevel = parent.privacyLevel } = body;
  // The parent is spread first and what follows overrides it. Anything not named, such as
  // requiresApproval or moderationMode, is inherited, so a new field of a held group that belongs
  // to one group alone must be reset here.
  return {
    ...parent,
    ...NO_COVER,
    ...described(body.description ?? null),
    id,
    slug: slugOf(name, id),
    name,
    parentId: parent.id,
    isFounder: true,
    viewerMembership: membership("admin"),
    privacyLevel,
    audience: body.audience ?? "members_only",
    memberCount: 1,
    documentCount: 0,
    customEmojiCount: 0,
    createdAt: now(world),
  };
}

/** One that is made together with the group above it begins with the server's usual settings instead. */
export function firstSubGroup(
  world: DemoWorld,
  parent: HeldGroup,
  id: number,
  body: Partial<SubGroupCreateBody>,
): HeldGroup {
  // Identity, place and membership come from subGroup, and just the settings named below are
  // replaced.
  const group = subGroup(world, parent, id, body);
  // Approval follows the group's own privacy level, not the parent's setting. Settings that aren't
  // named, such as allowAnonymousPosts, still come from the parent.
  return {
    ...group,
    requiresApproval: group.privacyLevel !== "public_group",
    applicationQuestions: [],
    documentsWhoCanUpload: "members",
    baseLocation: null,
    hiddenTabs: [],
  };
}

function slugOf(name: string, id: number): string {
  // Runs of other characters become one hyphen, and the id keeps groups of the same name apart:
  // "Kor" with id 7400 gives "kor-7400".
  return `${name.toLowerCase().replace(/[^a-z0-9æøå]+/g, "-")}-${id}`;
}
