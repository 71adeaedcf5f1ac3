import { isGone } from "./isGone";
import { mayHaveArrived } from "./mayHaveArrived";
import { newIdempotencyKey } from "./transport";

/** Something that was sent, and may be there although no answer came. */
export interface Unanswered {
  /** As JSON. */
  content: string;
  key: string;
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
  find?: (made: Made) => Promise<Made>;
  /**
   * Has what is there say what is wanted by now. What can't be changed so is deleted: null then has it made anew.
   * Without it, another content is another thing.
   */
  change?: (made: Made, wanted: Content, sent: Content) => Promise<Made | null>;
}

/**
 * Sends what one form makes, so that the server has it once however often somebody presses. After a try without an
 * answer, the next one repeats exactly that, and only then sends what was changed since. What a draft may send again
 * after the app was closed is remembered by `keptSend`.
 */
export function createSendOnce<Content, Made = unknown>(unanswered: SendMemory = inMemory()) {
  return async (content: Content, making: Making<Content, Made>): Promise<Made> => {
    const before = unanswered.get();
    const made = before && (await settle(before, content, making));
    if (made) {
      unanswered.set(null);
      return made;
    }
    const key = newIdempotencyKey();
    unanswered.set({ content: JSON.stringify(content), key });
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
  { content, key }: Unanswered,
  wanted: Content,
  { send, find = async (made) => made, change }: Making<Content, Made>,
): Promise<Made | null> {
  const isSame = content === JSON.stringify(wanted);
  if (!isSame && !change) return null;
  // It goes out as it did then, whatever this version of the app would make of it.
  const sent: Content = JSON.parse(content);
  // Refused now, it was never taken.
  const made = await send(sent, key).catch(unless((error) => !mayHaveArrived(error)));
  const there = made && (await find(made).catch(unless(isGone)));
  return isSame || !there || !change ? there : change(there, wanted, sent);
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
