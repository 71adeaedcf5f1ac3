import type { ConversationWith } from "../records";

interface Facts {
  /** The ids of the people who were chosen. */
  picked: readonly number[];
  selfId: number | null;
  /** The user adds further people, or types, or sees the members of a group. */
  choosing: boolean;
  /** Something that was begun here for these people isn't sent: it stays in sight. */
  writing: boolean;
  /** Whether these people have a conversation; undefined while the server hasn't said. */
  known: ConversationWith | null | undefined;
}

/** What stands on the screen of a new conversation. */
interface Situation {
  showsPeople: boolean;
  /** The only person's conversation, in place of everything below the field. */
  embedded: number | null;
  /** A conversation that the message will go to. */
  existing: number | null;
  /** One that the user has left and can return to. */
  left: number | null;
  /** The user writes to themselves for the first time. */
  firstNote: boolean;
  /** The user's notes to themselves, which open at once. */
  notes: number | null;
  checking: boolean;
  composer: boolean;
}

export function situationOf({ picked, selfId, choosing, writing, known }: Facts): Situation {
  const alone = picked.length === 1;
  const isSelf = alone && picked[0] === selfId;
  const showsPeople = choosing || picked.length === 0;
  const checking = picked.length > 0 && known === undefined;
  const conversation = known?.conversationId ?? null;
  const left = conversation === null && !isSelf ? (known?.leftConversationId ?? null) : null;
  const opened = alone && !writing && (isSelf || !showsPeople) ? conversation : null;
  const embedded = isSelf ? null : opened;
  return {
    showsPeople,
    embedded,
    existing: opened === null ? conversation : null,
    left,
    firstNote: isSelf && !checking && conversation === null,
    notes: isSelf ? opened : null,
    checking,
    composer: picked.length > 0 && embedded === null && left === null && !(alone && checking),
  };
}
