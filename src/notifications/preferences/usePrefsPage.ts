import { useT } from "@/ui/text/localisation";
import { notificationSettingsMessages } from "./notificationSettingsMessages";
import { useNotificationPrefs, useUpdatePrefs } from "./preferences";

/** What the pages behind the settings have in common: until the preferences are there, nothing on them can be changed. */
export function usePrefsPage() {
  const t = useT(notificationSettingsMessages);
  const { data: account, isLoadingError } = useNotificationPrefs();
  const update = useUpdatePrefs();
  return {
    t,
    account,
    update,
    disabled: !account?.can.update,
    error: isLoadingError ? t.loadFailed : null,
  };
}
