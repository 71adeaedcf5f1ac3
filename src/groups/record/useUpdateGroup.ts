import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { twice } from "@/session/api/twice";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter, type RecordChange } from "@/session/cache/RecordWriter";
import type { Group, GroupChange } from "../records";
import { cachedGroup, ownRecord, patchGroup, takeInGroup } from "./cachedGroup";
import { afterListedChange } from "./readAgain";

/** What lists of groups show or are sorted by. */
const LISTED: readonly (keyof GroupChange)[] = [
  "name",
  "description",
  "coverImageUploadId",
  "privacyLevel",
  "baseLocation",
  "point",
  "audience",
];

type Change = RecordChange<Group, GroupChange>;

/**
 * Gives the change of a group's settings. It shows at once wherever the group does. Quick changes add up; what the
 * server refuses goes back, and the failure is raised for the caller to tell of. A change that depends on what the group
 * is (its tabs, its questions) is a function of it: somebody else may have changed it since it was read.
 */
export function useUpdateGroup(slug: string): (change: Change) => Promise<Group> {
  const api = useApi();
  return (change) => updateGroup(api, slug, change);
}

type GroupApi = Pick<Api, "group" | "updateGroup">;

export async function updateGroup(api: GroupApi, slug: string, change: Change): Promise<Group> {
  const group = await writerOf(slug, api).update(change);
  if (!cachedGroup(slug)) takeInGroup(group);
  return group;
}

const writerOf = oncePerUser(
  (slug: string, api: GroupApi) =>
    new RecordWriter<Group, GroupChange>(
      {
        read: () => cachedGroup(slug),
        patch: (fields) => {
          // A reading that was asked for before must not bring the old settings back.
          void queryClient.cancelQueries(ownRecord(slug));
          patchGroup(slug, fields);
        },
        ask: async () => (await twice(() => api.group(slug))).data,
        settled: (failed) => {
          if (failed) void queryClient.invalidateQueries(ownRecord(slug));
        },
      },
      async (change) => {
        const { data } = await api.updateGroup(slug, change);
        if (LISTED.some((field) => field in change)) void afterListedChange();
        return data;
      },
      // These two are instructions, and no fields of a group.
      ({ coverImageUploadId: _upload, confirmRemovals: _confirmed, ...fields }) => fields,
    ),
  (slug) => slug,
);
