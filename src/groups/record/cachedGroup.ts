import type { Query } from "@tanstack/react-query";
import { patchEverywhere } from "@/session/cache/everywhere";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { isRecord } from "@/session/isRecord";
import type { Group, ViewerMembership } from "../records";

/** Whether a cached value is the group's record. `ref` is the slug, or the id where only that is known. */
export function isGroupRecord(ref: string | number) {
  return (value: object): value is Group =>
    "slug" in value &&
    "id" in value &&
    (value.slug === ref || String(value.id) === String(ref)) &&
    "memberCount" in value &&
    "can" in value;
}

/** Whether a key names a group's own record, and not one of its tabs. */
export function isGroupKey([family, , ...parts]: readonly unknown[]): boolean {
  return family === "group" && parts.length === 0;
}

/** Finds a group's own record, which may lie in the cache under its slug and under its id. */
export function ownRecord(ref: string | number) {
  const isIt = isGroupRecord(ref);
  return {
    predicate: ({ queryKey, state: { data } }: Query) => isGroupKey(queryKey) && isRecord(data) && isIt(data),
  };
}

/** The newest copy of a group's own record. */
export function cachedGroup(ref: string): Group | undefined {
  const [newest] = queryClient
    .getQueryCache()
    .findAll(ownRecord(ref))
    .sort((a, b) => b.state.dataUpdatedAt - a.state.dataUpdatedAt);
  return newest && queryClient.getQueryData<Group>(newest.queryKey);
}

/** A group lies in the cache under its slug, its id and in lists: all copies change. Returns the way back. */
export function patchGroup(ref: string | number, fields: Partial<Group>) {
  return patchEverywhere(isGroupRecord(ref), () => fields);
}

/** Shows what the user is to a group by now, and can do about it, also should it fail to be read again. */
export function patchOwnMembership(ref: string, membership: ViewerMembership | null): void {
  const status = membership?.status;
  patchEverywhere(isGroupRecord(ref), ({ can }) => ({
    viewerMembership: membership,
    can: { ...can, join: !status, leave: status === "active", withdraw: status === "pending" },
  }));
}

/** Takes in what the server says of a group, also when nothing is cached of it yet. */
export function takeInGroup(group: Group): void {
  patchGroup(group.id, group);
  if (!cachedGroup(group.slug)) queryClient.setQueryData(groupKey(group.slug), group);
}
