import type { GroupReference } from "@/groups/records";
import type { Conversation } from "./records";
import { otherUsers } from "./titleUsers";

/** The groups that the viewer shares with every other person in a conversation. */
export function commonGroups(conversation: Conversation): GroupReference[] {
  const others = otherUsers(conversation).length;
  return (conversation.sharedGroups ?? [])
    .filter(({ members }) => members.length === others)
    .map(({ group }) => group);
}
