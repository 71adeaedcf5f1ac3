import type { GroupReference } from "@/groups/records";
import type { Api } from "@/session/api/createApi";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { twice } from "@/session/api/twice";
import { dropEverywhere } from "@/session/cache/everywhere";
import type { QueryKey } from "@/session/cache/keys";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter } from "@/session/cache/RecordWriter";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { notificationPrefsKey } from "../keys";
import type { GroupNotificationOverride, GroupOverrideDraft, NotificationPreferences } from "../records";
import { draftFrom, saysNothing } from "./groupOverride";

// Each write fails as its request does, for the screen to say so.

/** The account's own settings; those of groups have their own ways. */
export type PrefsChange = Partial<Omit<NotificationPreferences, "groupOverrides" | "can">>;

/** All that concerns the preferences takes its turn here. */
let turns = new WriteChain();
onWipe(() => {
  turns = new WriteChain();
});

/** Waits for the writes that are on their way: no answer is older than what the user has changed. */
export async function readPrefs(api: Pick<Api, "notificationPreferences">): Promise<NotificationPreferences> {
  await turns.add(async () => {}).answer;
  return (await api.notificationPreferences()).data;
}

/**
 * Sends a write when its turn comes; after the last one, the preferences are read again. Once the user has signed out it
 * is no longer wanted: whatever follows an answer would follow it in the next user's preferences.
 */
async function inTurn<Answer>(request: () => Promise<Answer>): Promise<Answer> {
  const own = turns;
  dropReads();
  const { answer, isNewest } = own.add(request);
  await Promise.allSettled([answer]);
  if (own !== turns) throw new NoLongerWanted();
  if (isNewest()) readAgain();
  return answer;
}

/** A read that has begun before a change would bring the old state back. */
function dropReads(): void {
  void queryClient.cancelQueries({
    queryKey: notificationPrefsKey,
    predicate: ({ state }) => state.data !== undefined,
  });
}

function readAgain(): void {
  void queryClient.invalidateQueries({ queryKey: notificationPrefsKey });
}

type AccountApi = Pick<Api, "updateNotificationPreferences">;

const accountWriter = oncePerUser(
  (api: AccountApi) =>
    new RecordWriter<PrefsChange, PrefsChange>(
      {
        read: cachedPrefs,
        patch: (fields) => {
          dropReads();
          setPrefs((account) => ({ ...account, ...fields }));
        },
        settled: readAgain,
      },
      async (fields) => {
        await api.updateNotificationPreferences(fields);
        return fields;
      },
      (fields) => fields,
      turns,
    ),
);

/** Shows a change at once. What is refused goes back. */
export async function updatePrefs(api: AccountApi, change: PrefsChange): Promise<void> {
  await accountWriter(api).update(change);
}

function cachedPrefs(): NotificationPreferences | undefined {
  return queryClient.getQueryData(notificationPrefsKey);
}

function setPrefs(change: (account: NotificationPreferences) => NotificationPreferences): void {
  queryClient.setQueryData<NotificationPreferences>(
    notificationPrefsKey,
    (account) => account && change(account),
  );
}

export type GroupName = Pick<GroupReference, "id" | "slug">;

function isFor(override: GroupNotificationOverride, { id, slug }: GroupName): boolean {
  return override.groupId === id || override.group?.slug === slug;
}

/** The settings that the user has made for one group, if any. */
export function overrideOf(
  account: NotificationPreferences | undefined,
  group: GroupName,
): GroupNotificationOverride | undefined {
  return account?.groupOverrides.find((override) => isFor(override, group));
}

type OverrideChange = (draft: GroupOverrideDraft) => GroupOverrideDraft;

/** By the slug of each group, the changes that aren't saved yet, in their order. */
const unsavedOf = oncePerUser(
  (_slug: string): OverrideChange[] => [],
  (slug) => slug,
);

/**
 * Changes one group's settings, which are saved whole: as they are by then, whoever has changed them last. Those that say
 * nothing are removed. The account's record has them once they are saved. Of several quick changes, the next save takes
 * along what one has failed to save: only a failure of the last one has to be told.
 */
export async function changeGroupOverride(
  api: Pick<Api, "notificationPreferences" | "clearGroupNotifications" | "setGroupNotifications">,
  group: GroupName,
  change: OverrideChange,
): Promise<void> {
  const unsaved = unsavedOf(group.slug);
  unsaved.push(change);
  const saveWhole = async (draft: GroupOverrideDraft) => {
    if (!saysNothing(draft)) return [(await api.setGroupNotifications(group.slug, draft)).data];
    await api.clearGroupNotifications(group.slug);
    return [];
  };
  const save = async () => {
    const { data: account } = await twice(() => api.notificationPreferences());
    const changes = unsaved.slice(0, unsaved.indexOf(change) + 1);
    const answer = await saveWhole(
      changes.reduce((draft, next) => next(draft), draftFrom(overrideOf(account, group))),
    );
    unsaved.splice(0, changes.length);
    return answer;
  };
  const saved = await inTurn(save).catch((error: unknown) => {
    if (unsaved.at(-1) === change) unsaved.length = 0;
    throw error;
  });
  setPrefs((account) => ({
    ...account,
    groupOverrides: [
      ...account.groupOverrides.filter(
        (kept) => !isFor(kept, group) && saved.every(({ groupId }) => groupId !== kept.groupId),
      ),
      ...saved,
    ],
  }));
}

/** Removes a group's settings from the account's list at once. */
export async function removeGroupOverride(
  api: Pick<Api, "clearGroupNotifications">,
  { groupId }: GroupNotificationOverride,
): Promise<void> {
  const isPrefs = ([family, part]: QueryKey) =>
    family === notificationPrefsKey[0] && part === notificationPrefsKey[1];
  const undo = dropEverywhere((entry) => "groupId" in entry && entry.groupId === groupId, isPrefs);
  try {
    await inTurn(() => api.clearGroupNotifications(groupId));
  } catch (error) {
    undo();
    throw error;
  }
}
