import { PRIVACY_LEVELS } from "@/admin/settings/privacyLevels";
import { TOGGLEABLE_TABS, type ToggleableTab } from "@/admin/settings/tabs/toggleableTabs";
import type { Group, PrivacyLevel } from "@/groups/records";

export const MAX_SUB_GROUPS = 10;

/** The settings of a group that is being made. */
export interface GroupCreateFields {
  privacyLevel: PrivacyLevel;
  /** Counts in public groups alone; see `approvalNeeded`. */
  requiresApproval: boolean;
  chat: boolean;
  hiddenTabs: readonly ToggleableTab[];
  documentsWhoCanUpload: Group["documentsWhoCanUpload"];
  emojis: boolean;
  emojisWhoCanAdd: Group["customEmojisWhoCanAdd"];
  anonymousPosts: boolean;
  /** In a group that isn't public, a writer may show a single post to everyone who has its link. */
  publicPosts: boolean;
  /** Names of groups that are made along with this one. A row may be blank while the user writes. */
  subGroups: readonly string[];
}

export const CREATE_DEFAULTS: GroupCreateFields = {
  privacyLevel: "private_group",
  requiresApproval: false,
  chat: false,
  hiddenTabs: ["dokumenter", "undergrupper"],
  documentsWhoCanUpload: "members",
  emojis: true,
  emojisWhoCanAdd: "admins_only",
  anonymousPosts: false,
  publicPosts: true,
  subGroups: [],
};

export function stricter(one: PrivacyLevel, other: PrivacyLevel): PrivacyLevel {
  return PRIVACY_LEVELS.indexOf(other) > PRIVACY_LEVELS.indexOf(one) ? other : one;
}

/** The texts without the blank ones and without blanks around them. */
export function written(texts: readonly string[]): string[] {
  return texts.map((text) => text.trim()).filter((text) => text !== "");
}

export function namedSubGroups({ subGroups }: Pick<GroupCreateFields, "subGroups">): string[] {
  return written(subGroups);
}

/** The hidden tabs of a group that has sub-groups or none: the tab for them shows when there is something in it. */
export function hiddenWith(hiddenTabs: readonly ToggleableTab[], hasSubGroups: boolean): ToggleableTab[] {
  return TOGGLEABLE_TABS.filter((tab) => (tab === "undergrupper" ? !hasSubGroups : hiddenTabs.includes(tab)));
}

/**
 * The settings with other sub-groups. Only the first name that comes and the last one that goes touch their tab: in
 * between, the user may have hidden it.
 */
export function withSubGroups(fields: GroupCreateFields, subGroups: readonly string[]): GroupCreateFields {
  const hadNames = namedSubGroups(fields).length > 0;
  const hasNames = written(subGroups).length > 0;
  if (hadNames === hasNames) return { ...fields, subGroups };
  return { ...fields, subGroups, hiddenTabs: hiddenWith(fields.hiddenTabs, hasNames) };
}

export function sameTabs(one: readonly ToggleableTab[], other: readonly ToggleableTab[]): boolean {
  return one.length === other.length && one.every((tab) => other.includes(tab));
}
