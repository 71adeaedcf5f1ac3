/*
 * Sends the tapped id to the server, takes the answer into the cached lists and the tray, then
 * refreshes the account.
 */
import { useApi } from "@/session/api/ApiContext";
import { useAuthMaybe } from "@/session/useAuth";
import { takeInRead } from "./takeInRead";

/** Marks the notification read that a tapped push stands for. */
export function useMarkPushRead(): (notificationId: number) => Promise<void> {
  const api = useApi();
  const refreshMe = useAuthMaybe()?.refreshMe;
  return async (notificationId) => {
    // A failed request becomes null, and `takeInRead` still has the lists invalidated.
    const answer = await api.markNotificationsRead({ ids: [notificationId] }).catch(() => null);
    takeInRead(answer?.data ?? null);
    void refreshMe?.();
  };
}
