import type { Group } from "@/groups/records";

/** How much waits for the group's moderators. */
export function pendingTotal({ pendingCounts }: Pick<Group, "pendingCounts">): number {
  const { requests = 0, flags = 0, spamReports = 0 } = pendingCounts ?? {};
  return requests + flags + spamReports;
}
