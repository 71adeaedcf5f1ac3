import { useEffect, useRef } from "react";
import { notificationsKey } from "@/notifications/keys";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { dismissReadNotifications } from "@/session/push";
import { useAuthMaybe } from "@/session/useAuth";
import { useMe } from "./useShell";

type Opened = { postId: number } | { eventId: number };

/** Marks the notifications read that are about what a page shows; null until it shows something. */
export function useMarkOpenedRead(opened: Opened | null): void {
  const api = useApi();
  const refreshMe = useAuthMaybe()?.refreshMe;
  const me = useMe();
  const hasUnread = (me?.badges.unreadNotificationCount ?? 0) > 0;
  const sent = useRef<string | null>(null);

  useEffect(() => {
    const body = JSON.stringify(opened);
    if (!opened || !hasUnread || sent.current === body) return;
    sent.current = body;
    api.markNotificationsRead(opened).then(
      ({ data }) => {
        dismissReadNotifications(
          (data?.results ?? []).filter(({ status }) => status === "marked").map(({ id }) => id),
        );
        void queryClient.invalidateQueries({ queryKey: notificationsKey });
        void refreshMe?.();
      },
      () => {
        sent.current = null;
      },
    );
  }, [api, opened, hasUnread, refreshMe]);
}
