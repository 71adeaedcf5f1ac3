import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";
import { notificationPrefsKey } from "../keys";
import type { GroupNotificationOverride } from "../records";
import { readPrefs, removeGroupOverride, updatePrefs, type PrefsChange } from "./prefsWrites";

export function useNotificationPrefs() {
  const api = useApi();
  return useQuery({ queryKey: notificationPrefsKey, queryFn: () => readPrefs(api) });
}

/** Gives the change of the account's settings; what isn't saved goes back with a word. */
export function useUpdatePrefs(): (change: PrefsChange) => Promise<void> {
  const api = useApi();
  const sayNotSaved = useSayNotSaved();
  return (change) => updatePrefs(api, change).catch(sayNotSaved);
}

/** Gives the removal of a group's settings from the list. */
export function useRemoveGroupOverride(): (override: GroupNotificationOverride) => Promise<void> {
  const api = useApi();
  const sayNotSaved = useSayNotSaved();
  return (override) => removeGroupOverride(api, override).catch(sayNotSaved);
}

function useSayNotSaved(): () => void {
  const toast = useToast();
  const { changeNotSaved } = useT(settingsMessages);
  return () => toast(changeNotSaved);
}
