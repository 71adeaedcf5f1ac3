import type { Person } from "@/session/records";
import type { Conversation } from "./records";

type TitledConversation = Pick<
  Conversation,
  "participants" | "formerParticipants" | "deletedParticipantCount"
>;

/** The people after whom a conversation is named: those in it, or those who were when everyone has left. */
export function titleUsers(conversation: TitledConversation): {
  users: Person[];
  allLeft: boolean;
  /** Only deleted accounts are left to name. */
  deleted: boolean;
} {
  const present = otherUsers(conversation);
  if (present.length > 0) return { users: present, allLeft: false, deleted: false };

  const former = others(conversation.formerParticipants ?? []);
  const deleted = former.length === 0 && (conversation.deletedParticipantCount ?? 0) > 0;
  return { users: former, allLeft: former.length > 0 || deleted, deleted };
}

/** Everybody in the conversation but the viewer. */
export function otherUsers({ participants }: Pick<Conversation, "participants">): Person[] {
  return others(participants);
}

function others(participants: Conversation["participants"]): Person[] {
  return participants.filter(({ isSelf }) => !isSelf).map(({ user }) => user);
}
