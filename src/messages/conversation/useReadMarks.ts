import { useEffect, useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { dismissConversationNotifications } from "@/session/push";
import { useAuthMaybe } from "@/session/useAuth";
import { useLatest } from "@/ui/useLatest";
import { isUnread } from "../queries";
import type { Conversation } from "../records";
import { writeConversation } from "../writes";

/**
 * Marks the conversation as read through its newest message, and takes its notifications from the phone's tray, while
 * the user can see it. `newest` is missing while what is shown may not be up to date.
 */
export function useReadMarks(
  id: number,
  conversation: Conversation | undefined,
  newest: number | undefined,
  onScreen: boolean,
): void {
  const api = useApi();
  const refreshMe = useAuthMaybe()?.refreshMe;
  const mark = useLatest(async (through: number) => {
    const changes = { unreadCount: 0, hasUnseenActivity: false, lastReadMessageId: through };
    // Without an answer the mark stays: the next message brings another.
    await writeConversation(id, changes, () => api.markRead(id, through), { stays: true }).then(
      () => refreshMe?.(),
      () => {},
    );
  });

  const wanted =
    conversation?.can.markRead === true &&
    newest !== undefined &&
    (isUnread(conversation) || (conversation.lastReadMessageId ?? 0) < newest);
  useEffect(() => {
    if (onScreen && wanted && newest !== undefined) void mark(newest);
  }, [onScreen, wanted, newest, mark]);

  useEffect(() => {
    if (onScreen) dismissConversationNotifications(id);
  }, [onScreen, id]);
}

/** What the user had read when the screen opened: the mark above the new messages stays where it was. */
export function useReadBefore(conversation: Conversation | undefined): number | null {
  const [before, setBefore] = useState<{ id: number | null } | null>(null);
  if (conversation && !before) setBefore({ id: conversation.lastReadMessageId });
  return before?.id ?? null;
}
