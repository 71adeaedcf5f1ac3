import type { GroupReference } from "@/groups/records";
import type { Api } from "@/session/api/createApi";
import { twice } from "@/session/api/twice";
import { dropEverywhere } from "@/session/cache/everywhere";
import type { QueryKey } from "@/session/cache/keys";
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
let accountWriter: RecordWriter<PrefsChange, PrefsChange> | null = null;
onWipe(() => {
  turns = new WriteChain();
  accountWriter = null;
});

/** Waits for the writes that are on their way: no answer is older than what the user has changed. */
export async function readPrefs(api: Pick<Api, "notificationPreferences">): Promise<NotificationPreferences> {
  await turns.add(async () => {}).answer;
  return (await api.notificationPreferences()).data;
}

/**
 * Sends a write when its turn comes; after the last one, the preferences are read again. Once the user has signed out it
 * never settles: whatever follows an answer would follow it in the next user's preferences.
 */
async function inTurn<Answer>(request: () => Promise<Answer>): Promise<Answer> {
  const own = turns;
  dropReads();
  const { answer, isNewest } = own.add(request);
  await Promise.allSettled([answer]);
  if (own !== turns) return new Promise(() => {});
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

/** Shows a change at once. What is refused goes back. */
export async function updatePrefs(
  api: Pick<Api, "updateNotificationPreferences">,
  change: PrefsChange,
): Promise<void> {
  accountWriter ??= new RecordWriter<PrefsChange, PrefsChange>(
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
  );
  await accountWriter.update(change);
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

/**
 * Changes one group's settings, which are saved whole: as they are by then, whoever has changed them last. Those that say
 * nothing are removed. The account's record has them once they are saved.
 */
export async function changeGroupOverride(
  api: Pick<Api, "notificationPreferences" | "clearGroupNotifications" | "setGroupNotifications">,
  group: GroupName,
  change: (draft: GroupOverrideDraft) => GroupOverrideDraft,
): Promise<void> {
  const save = async () => {
    const { data: account } = await twice(() => api.notificationPreferences());
    const draft = change(draftFrom(overrideOf(account, group)));
    if (!saysNothing(draft)) return [(await api.setGroupNotifications(group.slug, draft)).data];
    await api.clearGroupNotifications(group.slug);
    return [];
  };
  const saved = await inTurn(save);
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
