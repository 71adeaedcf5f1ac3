import type { Group } from "@/groups/records";
import type { Person } from "@/session/records";
import { MAX_PARTICIPANTS } from "../recipients/queries";

type Scope = Pick<Group, "name" | "memberCount">;

/** The members who can be chosen at once: those of a group that fits into a conversation, without its bots. */
export function allAtOnce(group: Scope | null, shown: readonly Person[]): Person[] {
  return group && group.memberCount <= MAX_PARTICIPANTS ? shown.filter(({ isBot }) => !isBot) : [];
}

/** A conversation with the whole group gets the group's name. */
export function wholeGroupName(
  group: Scope | null,
  members: readonly Person[] | undefined,
  picked: readonly Person[],
): string | null {
  if (!group || !members || group.memberCount > MAX_PARTICIPANTS || picked.length < 2) return null;
  const ids = new Set(picked.map(({ id }) => id));
  return members.every(({ id, isBot }) => isBot || ids.has(id)) ? group.name : null;
}
