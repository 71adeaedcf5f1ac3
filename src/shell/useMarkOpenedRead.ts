import { useEffect, useEffectEvent, useRef } from "react";
import { useApi } from "@/session/api/ApiContext";
import { useAuthMaybe } from "@/session/useAuth";
import { takeInRead } from "./takeInRead";
import { useMe } from "./useShell";

type Opened = { postId: number } | { eventId: number };

/** Marks the notifications read that are about what a page shows; null until it shows something. */
export function useMarkOpenedRead(opened: Opened | null): void {
  const api = useApi();
  const refreshMe = useAuthMaybe()?.refreshMe;
  const me = useMe();
  const hasUnread = (me?.badges.unreadNotificationCount ?? 0) > 0;
  const body = opened && JSON.stringify(opened);
  const sent = useRef<string | null>(null);

  const mark = useEffectEvent(() => {
    if (!opened) return;
    api.markNotificationsRead(opened).then(
      ({ data }) => {
        takeInRead(data);
        void refreshMe?.();
      },
      () => {
        sent.current = null;
      },
    );
  });
  // One that has failed isn't sent again with every drawing of the page, but when there is a reason.
  useEffect(() => {
    if (body === null || !hasUnread || sent.current === body) return;
    sent.current = body;
    mark();
  }, [body, hasUnread]);
}
