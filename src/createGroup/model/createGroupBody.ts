/*
 * Builds the request for a new group from its settings and from the texts, picture and place that
 * were entered. Lists are first trimmed and emptied of blank entries, then the body is put
 * together with optional keys only where they say something. Approval is worked out from the
 * settings and in turn decides whether the questions are sent.
 */
import { TOGGLEABLE_TABS } from "@/admin/settings/tabs/toggleableTabs";
import { approvalNeeded } from "@/groups/approvalNeeded";
import type { MapPoint, PlaceToken } from "@/session/records";
import type { GroupCreateBody } from "../records";
import { namedSubGroups, stricter, written, type GroupCreateFields } from "./groupFields";

export interface RuleDraft {
  title: string;
  body: string;
}

/** What is sent of a new group besides its settings, as it was written. */
export interface GroupCreateInput {
  name: string;
  description: string;
  coverImageUploadId: number | null;
  point: MapPoint | null;
  baseLocation: PlaceToken | null;
  rules: readonly RuleDraft[];
  questions: readonly string[];
}

/** The request that makes a group. Settings that the server gives every new group are left out of it. */
export function createGroupBody(fields: GroupCreateFields, input: GroupCreateInput): GroupCreateBody {
  const { privacyLevel, documentsWhoCanUpload, emojis, emojisWhoCanAdd } = fields;
  const { point, baseLocation } = input;
  const requiresApproval = approvalNeeded(fields);
  // Gives the tabs the order of TOGGLEABLE_TABS, whatever order they were stored in.
  const hiddenTabs = TOGGLEABLE_TABS.filter((tab) => fields.hiddenTabs.includes(tab));
  // Trimming comes before the filter so that a title of blanks counts as none. " Tal pænt " with
  // the body " " becomes "Tal pænt" with null, while a body under a blank title is dropped with
  // it.
  const rules = input.rules
    .map(({ title, body }) => ({ title: title.trim(), body: body.trim() || null }))
    .filter(({ title }) => title !== "");
  const questions = requiresApproval ? written(input.questions) : [];
  // A sub-group is never more open than private: under a public group it becomes private, under a
  // secret one secret.
  const subGroups = namedSubGroups(fields).map((name) => ({
    name,
    privacyLevel: stricter(privacyLevel, "private_group"),
    audience: "members_only" as const,
  }));
  // Spreading false adds no key, so a setting that fails its condition is absent and not
  // undefined. The values compared with here must be those the server gives by itself, or a choice
  // would be lost silently. A point wins over baseLocation, which is otherwise sent even when
  // null.
  return {
    name: input.name.trim(),
    description: input.description.trim() || null,
    privacyLevel,
    requiresApproval,
    coverImageUploadId: input.coverImageUploadId,
    parentGroupId: null,
    ...(point ? { point } : { baseLocation }),
    ...(hiddenTabs.length > 0 && { hiddenTabs }),
    ...(documentsWhoCanUpload !== "members" && { documentsWhoCanUpload }),
    ...(!emojis && { customEmojisEnabled: false }),
    ...(emojis && emojisWhoCanAdd !== "admins_only" && { customEmojisWhoCanAdd: emojisWhoCanAdd }),
    ...(fields.anonymousPosts && { allowAnonymousPosts: true }),
    ...(privacyLevel !== "public_group" && !fields.publicPosts && { allowPublicPosts: false }),
    ...(fields.chat && { chat: true }),
    ...(rules.length > 0 && { rules }),
    ...(questions.length > 0 && { applicationQuestions: questions }),
    ...(subGroups.length > 0 && { subGroups }),
  };
}
