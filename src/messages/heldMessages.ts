/** Until the server names a pace of its own, the conversation list asks this often. */
export const FIRST_LIST_POLL_MS = 5000;

/** A page of a conversation. One that comes full means that there are older messages. */
export const MESSAGES_PAGE = 40;

/** A poll reads these again, so that edits, reactions and deletions show. */
const REREAD = 60;

/** Both lists as one, in the order of their ids. What arrives replaces what is held. */
export function merge<Row extends { id: number }>(held: readonly Row[], arriving: readonly Row[]): Row[] {
  const byId = new Map([...held, ...arriving].map((row) => [row.id, row]));
  return Array.from(byId.values()).sort((a, b) => a.id - b.id);
}

/** The id after which a poll reads: that of the message before the newest ones held. */
export function pollAnchor(held: readonly { id: number }[]): number {
  const before = held.at(-REREAD - 1);
  if (before) return before.id;
  const oldest = held[0];
  return oldest ? oldest.id - 1 : 0;
}
