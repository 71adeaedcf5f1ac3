import type { GroupReference } from "@/groups/records";
import { commonGroups } from "../commonGroups";
import type { Conversation } from "../records";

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
