import { conversationsKey, type QueryKey } from "@/session/cache/keys";

export interface ConversationFilter {
  unreadOnly?: boolean;
  /** A part of a name. */
  q?: string;
}

/** A filtered list has a key of its own; all begin as the inbox does. */
export function conversationListKey({ unreadOnly = false, q = "" }: ConversationFilter): QueryKey {
  const search = q.trim();
  return unreadOnly || search ? [...conversationsKey, "filter", unreadOnly, search] : conversationsKey;
}

export function conversationKey(id: number): QueryKey {
  return ["dm", "conversation", id];
}

/** Begins the keys of whether and where the user can write to somebody. */
export const messagingKey = ["dm", "messaging"] as const;

/** One person, or a set of people in any order. */
export function messagingWithKey(people: readonly number[]): QueryKey {
  if (people.length === 1) return [...messagingKey, people[0]];
  return [...messagingKey, "with", [...people].sort((a, b) => a - b).join(",")];
}
