import type { GroupCreateBody, SubGroupCreateBody } from "@/createGroup/records";
import type { DemoGroup, DemoWorld, PostArea } from "../area";
import { uploadedPicture } from "../attachments";
import { described } from "../description";
import { CLIMATE_GROUP, GARDEN, shortForm, TOP_LEVEL, WORKSHOP } from "../groups";
import { now } from "../times";

/** Two groups of the sample's community that also belong to the climate group. */
export const CLIMATE_SUB_GROUPS = [GARDEN, WORKSHOP];

const NO_COVER = { coverImageUrl: null, coverThumbUrl: null, coverThumbUrl2x: null };

export function uploadedCover(
  world: DemoWorld,
  uploadId: number | null | undefined,
): typeof NO_COVER | Cover {
  if (!uploadId) return NO_COVER;
  return {
    coverImageUrl: uploadedPicture(world, uploadId, 1200, 400),
    coverThumbUrl: uploadedPicture(world, uploadId, 96, 32),
    coverThumbUrl2x: uploadedPicture(world, uploadId, 240, 80),
  };
}

type Cover = Pick<DemoGroup, keyof typeof NO_COVER>;

/** The same settings, in a group in which nothing has happened yet. */
function afresh(world: DemoWorld, group: DemoGroup): DemoGroup {
  return {
    ...group,
    ...NO_COVER,
    subGroupCount: 0,
    memberCount: 1,
    documentCount: 0,
    customEmojiCount: 0,
    unreadCount: 0,
    isFavourite: false,
    viewerMembership: group.viewerMembership && { ...group.viewerMembership, isFavourite: false },
    pendingCounts: { requests: 0, flags: 0, spamReports: 0 },
    // Who has made a group stays in it to run it.
    can: { ...group.can, leave: false },
    createdAt: now(world),
  };
}

/** A group without content or settings of its own, run by the viewer. */
export function emptyGroup(world: DemoWorld, posts: Pick<PostArea, "groupRecord">): DemoGroup {
  const garden = posts.groupRecord(GARDEN.slug);
  if (!garden) throw new Error("The sample has no garden group");
  return { ...afresh(world, garden), ...described(null), ...TOP_LEVEL, baseLocation: null };
}

export function climateGroup(world: DemoWorld, empty: DemoGroup): DemoGroup {
  const picture = (width: number, height: number) => world.picture("cover-klimagruppen", width, height);
  return {
    ...empty,
    ...CLIMATE_GROUP,
    ...described("Vi gør Vesterbro grønnere, én gade ad gangen, og vi gør det sammen."),
    coverImageUrl: picture(1200, 400),
    coverThumbUrl: picture(96, 32),
    coverThumbUrl2x: picture(240, 80),
    baseLocation: "kommune:0101",
    memberCount: 48,
    subGroupCount: 2,
    privacyLevel: "public_group",
    requiresApproval: true,
    applicationQuestions: ["Hvor på Vesterbro bor du?", "Hvad har du lyst til at hjælpe med?"],
  };
}

/** What the creation form sends becomes a group; what it leaves out takes the server's usual value. */
export function topLevelGroup(
  world: DemoWorld,
  empty: DemoGroup,
  id: number,
  body: Partial<GroupCreateBody>,
): DemoGroup {
  const { name = "", privacyLevel = "private_group", hiddenTabs = [], subGroups = [] } = body;
  return {
    ...empty,
    ...described(body.description ?? null),
    ...uploadedCover(world, body.coverImageUploadId),
    id,
    slug: slugOf(name, id),
    name,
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
    createdAt: now(world),
  };
}

/** A sub-group begins with the settings of the group above it. */
export function subGroup(
  world: DemoWorld,
  parent: DemoGroup,
  id: number,
  body: Partial<SubGroupCreateBody>,
): DemoGroup {
  const { name = "", privacyLevel = parent.privacyLevel } = body;
  return {
    ...afresh(world, parent),
    ...placeUnder(parent),
    ...described(body.description ?? null),
    id,
    slug: slugOf(name, id),
    name,
    privacyLevel,
    audience: body.audience ?? "members_only",
  };
}

/** One that is made together with the group above it begins with the server's usual settings instead. */
export function firstSubGroup(
  world: DemoWorld,
  parent: DemoGroup,
  id: number,
  body: Partial<SubGroupCreateBody>,
): DemoGroup {
  const group = subGroup(world, parent, id, body);
  return {
    ...group,
    requiresApproval: group.privacyLevel !== "public_group",
    applicationQuestions: [],
    documentsWhoCanUpload: "members",
    baseLocation: null,
    hiddenTabs: [],
  };
}

export function placeUnder(parent: DemoGroup) {
  const { ancestors = [], depth = 1 } = parent;
  const parentGroup = shortForm(parent);
  return { parentGroup, ancestors: [...ancestors, { ...parentGroup, depth }], depth: depth + 1 };
}

function slugOf(name: string, id: number): string {
  return `${name.toLowerCase().replace(/[^a-z0-9æøå]+/g, "-")}-${id}`;
}
