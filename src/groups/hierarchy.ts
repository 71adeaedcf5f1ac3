import type { Group, GroupAncestor } from "./records";

export const MAX_GROUP_DEPTH = 3;

type Placed = Pick<Group, "depth" | "ancestors">;

function depthOf(group: Pick<Group, "depth">): number {
  return group.depth ?? 1;
}

/** The groups above this one, outermost first. */
export function ancestorsOf(group: Placed): GroupAncestor[] {
  return group.ancestors ?? [];
}

export function isSubGroup(group: Placed): boolean {
  return depthOf(group) > 1;
}

/** The group one level up, told by its level: the list may have gaps. */
export function directParent(group: Placed): GroupAncestor | null {
  return ancestorsOf(group).find((ancestor) => ancestor.depth === depthOf(group) - 1) ?? null;
}

export function nearestAncestor(group: Placed): GroupAncestor | null {
  return ancestorsOf(group).at(-1) ?? null;
}

/** Where the group stands, as a line to read. */
export function groupPath(group: Placed): string {
  return ancestorNames(group).join(" › ");
}

/** Where the group stands, as a screen reader says it. */
export function spokenPath(group: Placed): string {
  return ancestorNames(group).join(", ");
}

function ancestorNames(group: Placed): string[] {
  return ancestorsOf(group).map((ancestor) => ancestor.name);
}

export function showsSubGroupsTab(group: Pick<Group, "subGroupCount">): boolean {
  return group.subGroupCount > 0;
}

export function mayHaveSubGroups(group: Placed): boolean {
  return depthOf(group) < MAX_GROUP_DEPTH;
}

export function mayOpenSubGroupsAdmin(group: Pick<Group, "can" | "subGroupCount">): boolean {
  return group.can.administer && (group.can.createSubGroup || group.subGroupCount > 0);
}

/** Whether the viewer may post to all sub-groups at once. */
export function mayBroadcast(group: Pick<Group, "can" | "depth" | "subGroupCount">): boolean {
  return group.can.administer && depthOf(group) === 1 && group.subGroupCount > 0;
}
