import { useQuery } from "@tanstack/react-query";
import type { GroupReference } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain, type Write } from "@/session/cache/WriteChain";
import { notificationPrefsKey } from "@/notifications/keys";
import type {
  GroupNotificationOverride,
  GroupOverrideDraft,
  NotificationPreferences,
} from "@/notifications/records";
import { saysNothing } from "./groupOverride";

/** Every write to the preferences takes its turn here. */
const writes = new WriteChain();

export function useNotificationPrefs() {
  const api = useApi();
  return useQuery({
    queryKey: notificationPrefsKey,
    queryFn: async () => (await api.notificationPreferences()).data,
  });
}

type GroupName = Pick<GroupReference, "id" | "slug">;

/** The settings that the user has made for one group, if any. */
export function overrideOf(
  account: NotificationPreferences | undefined,
  group: GroupName,
): GroupNotificationOverride | undefined {
  return account?.groupOverrides.find((override) => isFor(override, group));
}

function isFor(override: GroupNotificationOverride, { id, slug }: GroupName): boolean {
  return override.groupId === id || override.group?.slug === slug;
}

/** Gives the save of one group's settings; those that say nothing are removed. */
export function useSaveGroupOverride(group: GroupName): (draft: GroupOverrideDraft) => Write<void> {
  const api = useApi();
  return (draft) => {
    const write = writes.add(async () => {
      const saved = saysNothing(draft)
        ? await api.clearGroupNotifications(group.slug).then(() => [])
        : [(await api.setGroupNotifications(group.slug, draft)).data];
      queryClient.setQueryData<NotificationPreferences>(
        notificationPrefsKey,
        (account) =>
          account && {
            ...account,
            groupOverrides: [...account.groupOverrides.filter((kept) => !isFor(kept, group)), ...saved],
          },
      );
    });
    const settled = () => {
      if (write.isNewest()) void queryClient.invalidateQueries({ queryKey: notificationPrefsKey });
    };
    write.answer.then(settled, settled);
    return write;
  };
}
