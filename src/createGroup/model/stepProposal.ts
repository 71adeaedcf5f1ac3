/*
 * Compares the settings of a group being created with those that its kind would bring, one topic
 * at a time. The kind's full set of fields is built first, and the topic then picks its own few
 * out of it for the patch. Beside the patch goes a flag for whether the settings amount to it
 * already. Topics without settings to propose, such as "name" or "invite", give null. Nothing here
 * changes the settings; that is left to the caller.
 */
import { hiddenWith, namedSubGroups, sameTabs, withSubGroups, type GroupCreateFields } from "./groupFields";
import { kindFields, type Kind, type SubGroupNames } from "./groupKinds";
import type { Topic } from "./wizardSteps";

export interface StepProposal {
  /** What taking the proposal changes. */
  patch: Partial<GroupCreateFields>;
  /** The settings are so already. */
  held: boolean;
}

/** What suits a kind of group in one topic, beside the present settings; null when there is nothing to propose. */
export function stepProposal(
  topic: Topic,
  kind: Kind | null,
  current: GroupCreateFields,
  names: SubGroupNames,
): StepProposal | null {
  if (kind === null || kind === "andet") return null;
  const proposed = kindFields(kind, names);
  switch (topic) {
    case "privacy": {
      const { privacyLevel, requiresApproval } = proposed;
      // Approval is compared only when a public group is proposed. With "private_group" proposed
      // and already set, the proposal counts as held even if requiresApproval differs.
      const approvalFits = privacyLevel !== "public_group" || current.requiresApproval === requiresApproval;
      return {
        patch: { privacyLevel, requiresApproval },
        held: current.privacyLevel === privacyLevel && approvalFits,
      };
    }
    case "chat":
      return { patch: { chat: proposed.chat }, held: current.chat === proposed.chat };
    case "subGroup": {
      // The hidden tabs are worked out from the current settings rather than the kind's, and go
      // along in the patch. Whether it is held depends on the names alone.
      const { subGroups, hiddenTabs } = withSubGroups(current, proposed.subGroups);
      return { patch: { subGroups, hiddenTabs }, held: sameNames(current, proposed) };
    }
    case "tabs":
      return tabsProposal(current, proposed);
    case "rules": {
      const { anonymousPosts, publicPosts } = proposed;
      // The reverse of approval: in a public group publicPosts is left out of the comparison, so
      // only anonymousPosts decides there.
      const publicFits = current.privacyLevel === "public_group" || current.publicPosts === publicPosts;
      return {
        patch: { anonymousPosts, publicPosts },
        held: current.anonymousPosts === anonymousPosts && publicFits,
      };
    }
    default:
      return null;
  }
}

/**
 * Compares the named sub-groups in order and without regard to case, by Danish rules: "Fest"
 * matches "fest", but "Fest, Have" doesn't match "Have, Fest". JSON keeps the names apart, so one
 * name with a comma in it can't pass for two.
 */
function sameNames(one: GroupCreateFields, other: GroupCreateFields): boolean {
  const [names, others] = [one, other].map((fields) =>
    namedSubGroups(fields).map((name) => name.toLocaleLowerCase("da")),
  );
  return JSON.stringify(names) === JSON.stringify(others);
}

/** It goes by the sub-groups that there are, not by those that the kind would have. */
function tabsProposal(current: GroupCreateFields, proposed: GroupCreateFields): StepProposal {
  const { documentsWhoCanUpload, emojis, emojisWhoCanAdd } = proposed;
  const hiddenTabs = hiddenWith(proposed.hiddenTabs, namedSubGroups(current).length > 0);
  const documentsFit =
    hiddenTabs.includes("dokumenter") || current.documentsWhoCanUpload === documentsWhoCanUpload;
  // Who can add emojis matters only while the kind has them on; with emojis off on both sides, a
  // differing emojisWhoCanAdd still fits.
  const emojisFit = current.emojis === emojis && (!emojis || current.emojisWhoCanAdd === emojisWhoCanAdd);
  return {
    patch: { hiddenTabs, documentsWhoCanUpload, emojis, emojisWhoCanAdd },
    held: sameTabs(current.hiddenTabs, hiddenTabs) && documentsFit && emojisFit,
  };
}
