import type { Group, GroupTabKey } from "@/groups/records";

/** The tabs of a group's page that its administrators may hide, in the order in which they are listed. */
export const TOGGLEABLE_TABS = [
  "begivenheder",
  "medlemmer",
  "medier",
  "dokumenter",
  "undergrupper",
] as const satisfies readonly GroupTabKey[];

export type ToggleableTab = (typeof TOGGLEABLE_TABS)[number];

/** The hidden tabs once a tab is shown, or hidden as the last of them. */
export function withTabVisible(
  hiddenTabs: Group["hiddenTabs"],
  tab: GroupTabKey,
  visible: boolean,
): GroupTabKey[] {
  const others = (hiddenTabs ?? []).filter((hidden) => hidden !== tab);
  return visible ? others : [...others, tab];
}
