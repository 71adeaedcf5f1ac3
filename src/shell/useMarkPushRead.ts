import { useQueryClient } from "@tanstack/react-query";
import { notificationsKey } from "@/notifications/keys";
import { useApi } from "@/session/api/ApiContext";
import { useAuthMaybe } from "@/session/useAuth";

/** Marks the notification read that a tapped push stands for. */
export function useMarkPushRead(): (notificationId: number) => Promise<void> {
  const api = useApi();
  const cache = useQueryClient();
  const refreshMe = useAuthMaybe()?.refreshMe;
  return async (notificationId) => {
    await api.markNotificationsRead({ ids: [notificationId] }).catch(() => {});
    void cache.invalidateQueries({ queryKey: notificationsKey });
    void refreshMe?.();
  };
}
