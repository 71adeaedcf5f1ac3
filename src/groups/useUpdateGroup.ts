import { useApi } from "@/session/api/ApiContext";
import { patchEverywhere } from "@/session/cache/everywhere";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
import type { Group, GroupChange } from "./records";

/** By the slug of each group, so that all screens that change one take turns. */
const chains = new Map<string, WriteChain>();

/** What lists of groups show as well: they are read again when it changes. */
const LISTED: readonly (keyof GroupChange)[] = [
  "name",
  "description",
  "coverImageUploadId",
  "privacyLevel",
  "baseLocation",
  "point",
  "audience",
];

/**
 * Gives the change of a group's settings. It shows at once wherever the group does. When it fails, it is taken back,
 * and the failure is raised for the caller to tell of.
 */
export function useUpdateGroup(slug: string): (change: GroupChange) => Promise<Group> {
  const api = useApi();
  return async (change) => {
    const undo = patchEverywhere(isGroup(slug), () => change);
    const { answer, isNewest } = chainOf(slug).add(() => api.updateGroup(slug, change));
    const { data } = await answer.catch((error: unknown) => {
      undo();
      throw error;
    });
    // An older answer doesn't know what has been changed since.
    if (isNewest()) patchEverywhere(isGroup(slug), () => data);
    if (LISTED.some((field) => field in change)) void queryClient.invalidateQueries({ queryKey: ["groups"] });
    return data;
  };
}

function chainOf(slug: string): WriteChain {
  const chain = chains.get(slug) ?? new WriteChain();
  chains.set(slug, chain);
  return chain;
}

function isGroup(slug: string) {
  return (value: object): value is Group =>
    "slug" in value && value.slug === slug && "memberCount" in value && "can" in value;
}
