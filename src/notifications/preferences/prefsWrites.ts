import type { GroupReference } from "@/groups/records";
import type { Api } from "@/session/api/createApi";
import { dropEverywhere, patchEverywhere } from "@/session/cache/everywhere";
import type { QueryKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { notificationPrefsKey } from "../keys";
import type { GroupNotificationOverride, GroupOverrideDraft, NotificationPreferences } from "../records";
import { saysNothing } from "./groupOverride";

// Each write fails as its request does, for the screen to say so.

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
 * never settles: whatever follows an answer would follow it in the next user's preferences.
 */
async function inTurn<Answer>(request: () => Promise<Answer>): Promise<Answer> {
  const own = turns;
  // A read that has begun before would bring the old state back.
  void queryClient.cancelQueries({
    queryKey: notificationPrefsKey,
    predicate: ({ state }) => state.data !== undefined,
  });
  const { answer, isNewest } = own.add(request);
  await Promise.allSettled([answer]);
  if (own !== turns) return new Promise(() => {});
  if (isNewest()) void queryClient.invalidateQueries({ queryKey: notificationPrefsKey });
  return answer;
}

/** The account's own settings; those of groups have their own ways. */
export type PrefsChange = Partial<Omit<NotificationPreferences, "groupOverrides" | "can">>;

const isPrefsKey = (key: QueryKey) => notificationPrefsKey.every((part, index) => part === key[index]);
const isPrefs = (value: object): value is NotificationPreferences => "groupOverrides" in value;

/** Shows a change at once. When it is refused, what still stands of it goes back. */
export async function updatePrefs(
  api: Pick<Api, "updateNotificationPreferences">,
  change: PrefsChange,
): Promise<void> {
  const undo = patchEverywhere(isPrefs, () => change, isPrefsKey);
  try {
    await inTurn(() => api.updateNotificationPreferences(change));
  } catch (error) {
    undo();
    throw error;
  }
}

export type GroupName = Pick<GroupReference, "id" | "slug">;

export function isFor(override: GroupNotificationOverride, { id, slug }: GroupName): boolean {
  return override.groupId === id || override.group?.slug === slug;
}

/** Saves one group's settings; those that say nothing are removed. The account's record has them once they are saved. */
export async function saveGroupOverride(
  api: Pick<Api, "clearGroupNotifications" | "setGroupNotifications">,
  group: GroupName,
  draft: GroupOverrideDraft,
): Promise<void> {
  const save = async () => {
    if (!saysNothing(draft)) return [(await api.setGroupNotifications(group.slug, draft)).data];
    await api.clearGroupNotifications(group.slug);
    return [];
  };
  const saved = await inTurn(save);
  queryClient.setQueryData<NotificationPreferences>(
    notificationPrefsKey,
    (account) =>
      account && {
        ...account,
        groupOverrides: [
          ...account.groupOverrides.filter(
            (kept) => !isFor(kept, group) && saved.every(({ groupId }) => groupId !== kept.groupId),
          ),
          ...saved,
        ],
      },
  );
}

/** Removes a group's settings from the account's list at once. */
export async function removeGroupOverride(
  api: Pick<Api, "clearGroupNotifications">,
  { groupId }: GroupNotificationOverride,
): Promise<void> {
  const undo = dropEverywhere((entry) => "groupId" in entry && entry.groupId === groupId, isPrefsKey);
  try {
    await inTurn(() => api.clearGroupNotifications(groupId));
  } catch (error) {
    undo();
    throw error;
  }
}
