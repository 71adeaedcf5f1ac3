import type { Audience, Group, GroupChange, PrivacyLevel } from "@/groups/records";

/** An answer to who can find and join a sub-group. */
export type Who = "members" | "membersApproval" | "everyone" | "everyoneApproval" | "invited";

/** In the order in which they are offered, each with the two settings that it stands for. */
export const WHO_PAIRS: Record<Who, { audience: Audience; privacyLevel: PrivacyLevel }> = {
  members: { audience: "members_only", privacyLevel: "public_group" },
  membersApproval: { audience: "members_only", privacyLevel: "private_group" },
  everyone: { audience: "open", privacyLevel: "public_group" },
  everyoneApproval: { audience: "open", privacyLevel: "private_group" },
  invited: { audience: "members_only", privacyLevel: "secret_group" },
};

export const WHO_CHOICES: readonly Who[] = [
  "members",
  "membersApproval",
  "everyone",
  "everyoneApproval",
  "invited",
];

type Settings = Pick<Group, "audience" | "privacyLevel" | "requiresApproval">;
type WhoChange = Pick<GroupChange, "audience" | "privacyLevel" | "requiresApproval">;

export function whoOf({ audience, privacyLevel }: Pick<Settings, "audience" | "privacyLevel">): Who {
  if (privacyLevel === "secret_group") return "invited";
  const isOpen = audience !== "members_only";
  if (privacyLevel === "private_group") return isOpen ? "everyoneApproval" : "membersApproval";
  return isOpen ? "everyone" : "members";
}

/** What has to be saved for another answer; nothing for the one that stands. */
export function whoPatch(current: Settings, choice: Who): WhoChange {
  if (whoOf(current) === choice) return {};
  const { audience, privacyLevel } = WHO_PAIRS[choice];
  const becomesPublic = privacyLevel === "public_group" && current.privacyLevel !== "public_group";
  return {
    ...(audience !== (current.audience ?? "open") && { audience }),
    ...(privacyLevel !== current.privacyLevel && { privacyLevel }),
    // Only a group that wasn't public yet lets people in without a word from now on.
    ...(becomesPublic && current.requiresApproval && { requiresApproval: false }),
  };
}

/** What has to be saved to close the group to all but members of the one above, and to give it a new level. */
export function flipPatch(current: Settings, level: PrivacyLevel = current.privacyLevel): WhoChange {
  const choice = whoOf({ audience: "members_only", privacyLevel: level });
  return { ...whoPatch(current, choice), audience: "members_only" };
}
