import type { Audience, Group, GroupTabKey, PrivacyLevel } from "@/groups/records";
import type { MapPoint, PlaceToken } from "@/session/records";

/** A new group with all its settings. Those that are left out take the server's usual value. */
export interface GroupCreateBody {
  name: string;
  description: string | null;
  privacyLevel: PrivacyLevel;
  requiresApproval: boolean;
  coverImageUploadId: number | null;
  parentGroupId: null;
  /** A point on the map stands in place of `baseLocation`. */
  point?: MapPoint;
  baseLocation?: PlaceToken | null;
  hiddenTabs?: GroupTabKey[];
  documentsWhoCanUpload?: Group["documentsWhoCanUpload"];
  customEmojisEnabled?: false;
  customEmojisWhoCanAdd?: Group["customEmojisWhoCanAdd"];
  allowAnonymousPosts?: true;
  allowPublicPosts?: false;
  chat?: true;
  rules?: { title: string; body: string | null }[];
  applicationQuestions?: string[];
  subGroups?: { name: string; privacyLevel: PrivacyLevel; audience: Audience }[];
}

/** A new sub-group, made from the few questions of the group's administration. */
export interface SubGroupCreateBody {
  name: string;
  description: string | null;
  audience: Audience;
  privacyLevel: PrivacyLevel;
  parentGroupId: number;
}
