/*
 * Turns group settings into short phrases in the language of the catalog passed in. Each function
 * picks the fields for one subject, decides which of them matter in their combination, and leaves
 * the wording to the catalog. A null handed to a catalog function marks a setting that doesn't
 * apply. For proposals, one function chooses among the others by topic.
 */
import { TOGGLEABLE_TABS } from "@/admin/settings/tabs/toggleableTabs";
import type { CreateGroupTexts } from "../texts/createGroupMessages";
import { namedSubGroups, type GroupCreateFields } from "./groupFields";
import { PRIVACY_OPTIONS, TAB_TEXT } from "./textKeys";
import type { Topic } from "./wizardSteps";

/** Settings in brief, for the review of all answers and for what is proposed. */

export function privacyText(
  t: CreateGroupTexts,
  { privacyLevel, requiresApproval }: GroupCreateFields,
): string {
  // A public group is described together with its approval setting, so it has two texts of its
  // own; the other levels use the label of their option.
  if (privacyLevel === "public_group")
    return requiresApproval ? t.privacyPublicApproval : t.privacyPublicOpen;
  const option = PRIVACY_OPTIONS.find(({ value }) => value === privacyLevel);
  return option ? t[option.label] : "";
}

export function subGroupsText(t: CreateGroupTexts, fields: GroupCreateFields): string {
  const names = namedSubGroups(fields);
  const [first] = names;
  // Also reached when there are entries but all of them are blank.
  if (first === undefined) return t.proposalNoSubGroup;
  return names.length === 1 ? t.proposalOneSubGroup(first) : t.proposalSubGroups(names);
}

export function tabsText(t: CreateGroupTexts, fields: GroupCreateFields): string {
  const { hiddenTabs, documentsWhoCanUpload, emojis, emojisWhoCanAdd } = fields;
  // Filtering the full list of tabs, not hiddenTabs, gives the same order however the user hid
  // them.
  const hidden = TOGGLEABLE_TABS.filter((tab) => hiddenTabs.includes(tab)).map((tab) => t[TAB_TEXT[tab]]);
  // Emojis aren't among the toggleable tabs, so when they are off their name is added at the end:
  // hidden "medier" with emojis off reads as Gallery and Emojis.
  return t.tabsSummary(
    hiddenTabs.includes("dokumenter") ? null : documentsWhoCanUpload,
    emojis ? hidden : [...hidden, t.tabEmojis],
    emojis ? emojisWhoCanAdd : null,
  );
}

export function postsText(t: CreateGroupTexts, fields: GroupCreateFields): string {
  const { privacyLevel, anonymousPosts, publicPosts } = fields;
  return t.postsSummary(anonymousPosts, privacyLevel === "public_group" ? null : publicPosts);
}

/** What a proposal amounts to, given the settings as they would be with it. */
export function proposalText(t: CreateGroupTexts, topic: Topic, fields: GroupCreateFields): string {
  switch (topic) {
    case "privacy":
      return privacyText(t, fields);
    case "chat":
      return fields.chat ? t.proposalChat : t.proposalNoChat;
    case "subGroup":
      return subGroupsText(t, fields);
    case "rules":
      return postsText(t, fields);
    // Meant for "tabs", but every topic not named above ends here too. stepProposal gives null for
    // those others, so they have no proposal to describe.
    default:
      return tabsText(t, fields);
  }
}
