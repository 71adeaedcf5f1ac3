import { useApi } from "@/session/api/ApiContext";
import { useAuthMaybe } from "@/session/useAuth";
import { useLeaveConversation } from "../useLeaveConversation";
import { isUnread } from "../queries";
import type { Conversation } from "../records";
import { patchConversation, writeConversation } from "../writes";

/** What can be done to a conversation without opening it. Each shows at once; a refused one is taken back. */
export function useRowActions(conversation: Conversation) {
  const api = useApi();
  const refreshMe = useAuthMaybe()?.refreshMe;
  const { id, can, muted, lastMessage } = conversation;
  const unread = isUnread(conversation);
  const leave = useLeaveConversation(conversation);

  const markRead = () =>
    writeConversation(id, { unreadCount: 0, hasUnseenActivity: false }, () =>
      api.markRead(id, lastMessage?.id ?? null),
    );
  const markUnread = async () => {
    // Not by the count: what comes meanwhile would pass for this change, and go with it when it is refused.
    const { data } = await writeConversation(id, { hasUnseenActivity: true }, () => api.markUnread(id));
    // The server may find nothing to count, and the row is unread all the same.
    patchConversation(id, { unreadCount: data.unreadCount, hasUnseenActivity: data.unreadCount === 0 });
  };
  const settle = (write: Promise<unknown>) => {
    const done = () => void refreshMe?.();
    write.then(done, done);
  };

  return {
    unread,
    toggleRead: (unread ? can.markRead : can.markUnread)
      ? () => settle(unread ? markRead() : markUnread())
      : null,
    toggleMute: can.mute
      ? () => settle(writeConversation(id, { muted: !muted }, () => api.setMuted(id, !muted)))
      : null,
    leave: can.leave ? leave : null,
  };
}
