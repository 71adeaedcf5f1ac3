import { useEffect, useRef } from "react";
import { useQueryClient } from "@tanstack/react-query";
import { setAppBadge } from "@/platform/push";
import { conversationsKey } from "@/session/cache/keys";
import type { Me } from "@/session/records";
import { useLiveGroupCounts } from "./useLiveGroupCounts";

/** Follows the account's counts: new messages reload the inbox, and the app's icon shows what is unread. */
export function useBadges(me: Me | null, signedIn: boolean): void {
  const cache = useQueryClient();
  const conversations = me?.badges.unreadConversationCount ?? 0;
  const messages = me?.badges.unreadMessageCount ?? 0;
  const seen = useRef({ conversations, messages });

  useEffect(() => {
    const before = seen.current;
    seen.current = { conversations, messages };
    if (conversations > before.conversations || messages > before.messages) {
      void cache.invalidateQueries({ queryKey: conversationsKey, exact: true });
    }
  }, [conversations, messages, cache]);

  useLiveGroupCounts(me?.groupActivity, signedIn);

  const lastUnread = useRef(0);
  // Not only when the sum changes: a notification may have put another number on the icon meanwhile.
  useEffect(() => {
    if (!me || !signedIn) return;
    const unread = me.badges.unreadNotificationCount + me.badges.unreadConversationCount;
    // With 0 Android also empties the tray, and the account kept from the last run knows nothing of what is new there.
    if (unread === 0 && lastUnread.current === 0) return;
    lastUnread.current = unread;
    setAppBadge(unread).catch(() => {});
  }, [me, signedIn]);
}
