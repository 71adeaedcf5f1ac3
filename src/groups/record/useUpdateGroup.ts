import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter, type RecordChange } from "@/session/cache/RecordWriter";
import { onWipe } from "@/session/cache/wipe";
import type { Group, GroupChange } from "../records";
import { cachedGroup, ownRecord, patchGroup, takeInGroup } from "./cachedGroup";
import { afterListedChange } from "./readAgain";

type GroupWriter = RecordWriter<Group, GroupChange>;

/** By the slug of each group, so that all screens that change one take turns. */
const writers = new Map<string, GroupWriter>();
onWipe(() => writers.clear());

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
 * server refuses goes back, and the failure is raised for the caller to tell of. A change of a list (tabs, questions)
 * is a function of the group: another change of it may be on its way.
 */
export function useUpdateGroup(slug: string): (change: Change) => Promise<Group> {
  const api = useApi();
  return (change) => updateGroup(api, slug, change);
}

export async function updateGroup(
  api: Pick<Api, "updateGroup">,
  slug: string,
  change: Change,
): Promise<Group> {
  const writer = writerOf(api, slug);
  // A reading that was asked for before must not bring the old settings back.
  void queryClient.cancelQueries(ownRecord(slug));
  try {
    return await writer.update(change);
  } catch (error) {
    // Of a change without an answer only the record itself tells whether it has arrived.
    if (writer.isIdle) void queryClient.invalidateQueries(ownRecord(slug));
    throw error;
  }
}

function writerOf(api: Pick<Api, "updateGroup">, slug: string): GroupWriter {
  const known = writers.get(slug);
  if (known) return known;
  const writer: GroupWriter = new RecordWriter(
    {
      read: () => cachedGroup(slug),
      // An answer that comes after a sign-out finds another writer, or none: the next user mustn't see the record.
      patch: (fields) => {
        if (writers.get(slug) === writer) patchGroup(slug, fields);
      },
    },
    async (change) => {
      const { data } = await api.updateGroup(slug, change);
      if (writers.get(slug) !== writer) return data;
      // Nor must one that was asked for meanwhile.
      void queryClient.cancelQueries(ownRecord(slug));
      if (!cachedGroup(slug)) takeInGroup(data);
      if (LISTED.some((field) => field in change)) void afterListedChange();
      return data;
    },
    // These two are instructions, and no fields of a group.
    ({ coverImageUploadId: _upload, confirmRemovals: _confirmed, ...fields }) => fields,
  );
  writers.set(slug, writer);
  return writer;
}
