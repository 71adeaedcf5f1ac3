import type { Person } from "@/session/records";
import type { Conversation } from "../records";
import { otherUsers } from "../titleUsers";

const SHOWN = 12;

/** The people whom the user has last written with alone; themselves too, where `self` is given. */
export function recentPeople(inbox: readonly Conversation[], self: Person | null): Person[] {
  const people = new Map<number, Person>();
  for (const conversation of inbox) {
    if (conversation.isGroup || conversation.isRequest) continue;
    const person = conversation.isSelfConversation ? self : otherUsers(conversation)[0];
    if (person && !people.has(person.id)) people.set(person.id, person);
  }
  return Array.from(people.values()).slice(0, SHOWN);
}
