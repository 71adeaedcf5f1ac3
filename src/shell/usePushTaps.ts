import { useEffect, useEffectEvent } from "react";
import { onTap, takeLastTap, type PushNotification } from "@/platform/push";
import { tappedPath } from "@/session/push";
import type { OpenRequest } from "./openingSteps";
import { useMarkPushRead } from "./useMarkPushRead";

/** Opens what a tapped notification is about, also the one that started the app. */
export function usePushTaps(active: boolean, open: (request: OpenRequest) => void): void {
  const markRead = useMarkPushRead();

  const tapped = useEffectEvent((notification: PushNotification) => {
    const id = notification.data.notification_id;
    if (typeof id === "number") void markRead(id);
    const path = tappedPath(notification);
    if (path !== null) open({ path, tab: "notifikationer" });
  });

  useEffect(() => {
    if (!active) return;
    try {
      const first = takeLastTap();
      if (first) tapped(first);
    } catch {
      // A phone without the push service has no taps either.
    }
    return onTap((notification) => tapped(notification));
  }, [active]);
}
