import { patchEverywhere } from "@/session/cache/everywhere";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Group } from "../records";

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

/** The newest copy of a group's own record. */
export function cachedGroup(ref: string): Group | undefined {
  const isIt = isGroupRecord(ref);
  const copies = queryClient
    .getQueryCache()
    .findAll({ predicate: ({ queryKey }) => isGroupKey(queryKey) })
    .flatMap(({ state: { data, dataUpdatedAt } }) =>
      typeof data === "object" && data !== null && isIt(data) ? [{ data, dataUpdatedAt }] : [],
    );
  return copies.sort((a, b) => b.dataUpdatedAt - a.dataUpdatedAt)[0]?.data;
}

/** A group lies in the cache under its slug, its id and in lists: all copies change. Returns the way back. */
export function patchGroup(ref: string | number, fields: Partial<Group>) {
  return patchEverywhere(isGroupRecord(ref), () => fields);
}

/** Takes in what the server says of a group, also when nothing is cached of it yet. */
export function takeInGroup(group: Group): void {
  patchGroup(group.id, group);
  if (!cachedGroup(group.slug)) queryClient.setQueryData(groupKey(group.slug), group);
}
