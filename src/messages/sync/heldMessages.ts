import { replaceEqualDeep } from "@tanstack/react-query";

/** A page of a conversation. One that comes full means that there are older messages. */
export const MESSAGES_PAGE = 40;

/** The most that one poll brings. One that comes full doesn't tell of all that has changed. */
export const POLL_PAGE = 100;

/** A poll reads these again, so that edits, reactions and deletions show. */
const REREAD = 60;

/**
 * Both lists as one, in the order of their ids. What arrives replaces what is held; what says the same keeps its
 * identity, so that nothing is drawn anew.
 */
export function merge<Row extends { id: number }>(
  held: readonly Row[],
  arriving: readonly Row[],
): readonly Row[] {
  const byId = new Map(held.map((row) => [row.id, row]));
  let changed = false;
  for (const row of arriving) {
    const before = byId.get(row.id);
    const after = before ? replaceEqualDeep(before, row) : row;
    changed ||= after !== before;
    byId.set(row.id, after);
  }
  return changed ? Array.from(byId.values()).sort((a, b) => a.id - b.id) : held;
}

/** The id after which a poll reads: that of the message before the newest ones held. */
export function pollAnchor(held: readonly { id: number }[]): number {
  const before = held.at(-REREAD - 1);
  if (before) return before.id;
  const oldest = held[0];
  return oldest ? oldest.id - 1 : 0;
}
