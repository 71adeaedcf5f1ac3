import type { GroupReference } from "@/groups/records";
import type { Conversation } from "../records";
import { otherUsers } from "../titleUsers";

type Group = Pick<GroupReference, "id">;

/** The groups whose own emojis a conversation is offered: those that everybody in it knows. */
export function emojiGroups(
  conversation: Conversation | undefined,
  ownGroups: readonly Group[],
): readonly Group[] {
  if (!conversation) return [];
  if (conversation.group) return [conversation.group];
  if (conversation.isSelfConversation) return ownGroups;
  return commonGroups(conversation);
}

/** The groups that the viewer shares with every other person in a conversation. */
export function commonGroups(conversation: Conversation): GroupReference[] {
  const others = otherUsers(conversation).length;
  return (conversation.sharedGroups ?? [])
    .filter(({ members }) => members.length === others)
    .map(({ group }) => group);
}
