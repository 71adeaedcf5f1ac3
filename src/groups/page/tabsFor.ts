import { showsSubGroupsTab } from "../hierarchy";
import type { Group, GroupPermissions, GroupTabKey } from "../records";

/** What of a group decides on its tabs. */
export interface TabFacts extends Pick<
  Group,
  | "documentCount"
  | "subGroupCount"
  | "customEmojisEnabled"
  | "customEmojisWhoCanAdd"
  | "customEmojiCount"
  | "hiddenTabs"
  | "viewerMembership"
> {
  can: Pick<GroupPermissions, "readContent" | "moderate" | "createPost">;
}

/** The tabs that a group's page offers the viewer, in their order. There is always one. */
export function tabsFor(group: TabFacts): GroupTabKey[] {
  const { can, hiddenTabs } = group;
  if (!can.readContent) return ["om"];
  const offered: [GroupTabKey, boolean][] = [
    ["opslag", true],
    ["om", true],
    ["begivenheder", true],
    ["medlemmer", true],
    ["medier", true],
    ["dokumenter", group.documentCount > 0 || can.moderate || can.createPost],
    ["undergrupper", showsSubGroupsTab(group)],
    ["emojis", group.customEmojisEnabled && (group.customEmojiCount > 0 || mayFillEmojiTab(group))],
  ];
  return offered
    .filter(([key, offers]) => offers && (key === "opslag" || !hiddenTabs?.includes(key)))
    .map(([key]) => key);
}

/** Whether the viewer sees the tab while it is still empty. Adding an emoji is settled by the tab itself. */
function mayFillEmojiTab({ can, customEmojisWhoCanAdd, viewerMembership }: TabFacts): boolean {
  return can.moderate || (customEmojisWhoCanAdd === "members" && viewerMembership?.status === "active");
}
