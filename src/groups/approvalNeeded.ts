import type { Group } from "./records";

/** Whether new members have to be approved. Private and secret groups always do that. */
export function approvalNeeded({
  privacyLevel,
  requiresApproval,
}: Pick<Group, "privacyLevel" | "requiresApproval">): boolean {
  return privacyLevel !== "public_group" || requiresApproval;
}
