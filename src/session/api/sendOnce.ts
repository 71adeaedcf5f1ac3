import { isGone } from "./isGone";
import { mayHaveArrived } from "./mayHaveArrived";
import { newIdempotencyKey } from "./newIdempotencyKey";
import { twice } from "./twice";

/** Something that was sent, and may be there although no answer came. */
export interface Unanswered {
  /** As JSON. */
  content: string;
  key: string;
  /** When it was first sent, in milliseconds since 1970. */
  at: number;
  /** As JSON, what is known to be there of it. An answer to its change was lost: what isn't in `content` may say either. */
  made?: string;
}

/** Where a form remembers what of it is unanswered. */
export interface SendMemory {
  get: () => Unanswered | null;
  set: (sent: Unanswered | null) => void;
}

/** What a form makes on the server. */
export interface Making<Content, Made> {
  send: (content: Content, key: string) => Promise<Made>;
  /** Reads what was made: it may have been deleted since. */
  find?: (made: Made) => Promise<Made | null>;
  /**
   * Looks whether something that was sent after `since` is there. It belongs to all that others are told of: what was sent
   * perhaps never arrived, and what its writer has taken back since, such as their name, mustn't go out after all.
   */
  seek?: (sent: Content, since: number) => Promise<Made | null>;
  /**
   * Has what is there say what is wanted by now. What can't be changed so is deleted: null then has it made anew.
   * Without it, another content is another thing.
   */
  change?: (made: Made, wanted: Content, sent: Content) => Promise<Made | null>;
}

/** The server's clock and the phone's may differ by as much. */
const CLOCKS_DIFFER_MS = 10 * 60_000;

/**
 * Sends what one form makes, so that the server has it once however often somebody presses. After a try without an
 * answer, the next one repeats exactly that, or looks for it, and only then sends what was changed since. What a draft may
 * send again after the app was closed is remembered by `keptSend`.
 */
export function createSendOnce<Content, Made = unknown>(unanswered: SendMemory = inMemory()) {
  return async (content: Content, making: Making<Content, Made>): Promise<Made> => {
    const before = unanswered.get();
    const made = before && (await settle(before, content, making, unanswered));
    if (made !== null) {
      unanswered.set(null);
      return made;
    }
    const key = newIdempotencyKey();
    unanswered.set({ content: JSON.stringify(content), key, at: Date.now() });
    try {
      const answer = await making.send(content, key);
      unanswered.set(null);
      return answer;
    } catch (error) {
      if (!mayHaveArrived(error)) unanswered.set(null);
      throw error;
    }
  };
}

/** Null when nothing is there that could become what is wanted. */
async function settle<Content, Made>(
  before: Unanswered,
  wanted: Content,
  making: Making<Content, Made>,
  unanswered: SendMemory,
): Promise<Made | null> {
  const { change } = making;
  const isSame = before.content === JSON.stringify(wanted);
  if (!isSame && !change) return null;
  // It goes out as it did then, whatever this version of the app would make of it.
  const sent: Content = JSON.parse(before.content);
  const there = await whatIsThere(before, sent, isSame, making);
  if (isSame || !there || !change) return there;
  return change(there, wanted, sent).catch((error: unknown) => {
    if (mayHaveArrived(error)) {
      const content = JSON.stringify(agreed(sent, wanted));
      unanswered.set({ ...before, content, made: JSON.stringify(there) });
    }
    throw error;
  });
}

async function whatIsThere<Content, Made>(
  { key, at, made }: Unanswered,
  sent: Content,
  isSame: boolean,
  { send, find = async (found) => found, seek }: Making<Content, Made>,
): Promise<Made | null> {
  if (made === undefined && !isSame && seek) return twice(() => seek(sent, at - CLOCKS_DIFFER_MS));
  // Refused now, it was never taken.
  const isRefused = (error: unknown) => !mayHaveArrived(error);
  const known: Made | null = made ? JSON.parse(made) : await send(sent, key).catch(unless(isRefused));
  return known && twice(() => find(known)).catch(unless(isGone));
}

/** The fields in which both say the same. */
function agreed<Content>(sent: Content, wanted: Content): Partial<Content> {
  const same: Partial<Content> = { ...sent };
  for (const field in same) {
    if (JSON.stringify(sent[field]) !== JSON.stringify(wanted[field])) delete same[field];
  }
  return same;
}

function unless(means: (error: unknown) => boolean) {
  return (error: unknown) => {
    if (means(error)) return null;
    throw error;
  };
}

function inMemory(): SendMemory {
  let unanswered: Unanswered | null = null;
  return {
    get: () => unanswered,
    set: (sent) => {
      unanswered = sent;
    },
  };
}
