import type { ReactionCount } from "@/emoji/records";
import type { Message } from "../records";

/** What the user sees of a message before the server has confirmed it. */
export interface OwnChange {
  id: number;
  /** Null when they have deleted it. */
  fields: Partial<Message> | null;
}

/** Whether a later one says all that a change does: the same fields anew, or that the message is deleted. */
export function isReplaced(change: OwnChange, changes: readonly OwnChange[]): boolean {
  const names = change.fields && Object.keys(change.fields);
  const later = changes.slice(changes.indexOf(change) + 1).filter(({ id }) => id === change.id);
  return later.some(({ fields }) => fields === null || names?.every((name) => name in fields) === true);
}

export function withChanges(held: readonly Message[], changes: readonly OwnChange[]): readonly Message[] {
  if (changes.length === 0) return held;
  return held.flatMap((message) => {
    const own = changes.filter(({ id }) => id === message.id);
    if (own.some(({ fields }) => fields === null)) return [];
    return own.reduce((shown, { fields }) => ({ ...shown, ...fields }), message);
  });
}

export function withReactions(
  held: readonly Message[],
  id: number,
  reactions: ReactionCount[],
): readonly Message[] {
  return held.map((message) => (message.id === id ? { ...message, reactions } : message));
}
