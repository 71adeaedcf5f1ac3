import { useConversation } from "@/messages/queries";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import type { TabRowItem } from "@/ui/tabs/TabRow";
import { useT } from "@/ui/text/localisation";
import { groupMessages } from "../groupMessages";
import { useGroupChat } from "../queries";
import type { Group } from "../records";

export const CHAT = "gruppechat";
const READ_EVERY_MS = 60_000;

/** The group's chat as an entry of the tab row, which opens it in the messages tab. Only members have it. */
export function useChatTab({ viewerMembership }: Group, routeRef: string) {
  const t = useT(groupMessages);
  const isMember = viewerMembership?.status === "active";
  const { data: chat } = useGroupChat(routeRef, isMember);
  // The chat stays known to somebody who has left the group, or was removed from it.
  const conversationId = (isMember && chat?.conversationId) || 0;
  const { data: conversation } = useConversation(conversationId, { refetchMs: READ_EVERY_MS });
  if (conversationId === 0) return null;

  const tab: TabRowItem<typeof CHAT> = {
    key: CHAT,
    label: t.groupChatTab,
    icon: (colour) => <MessagesIcon size={16} color={colour} />,
    badge: conversation && !conversation.muted ? conversation.unreadCount : 0,
  };
  return { tab, path: `/beskeder/${conversationId}` };
}
