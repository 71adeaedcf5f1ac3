import { isRecord } from "../isRecord";
import { answeredWith } from "./ApiError";
import { isGone } from "./isGone";
import { leavesOpen, mayHaveArrived } from "./mayHaveArrived";
import { newIdempotencyKey } from "./newIdempotencyKey";
import { serverTime } from "./serverClock";
import { twice } from "./twice";

/** Something that was sent, and may be there although no answer came. */
export interface Unanswered {
  /** As JSON. */
  content: string;
  key: string;
  /** When it was first sent, in milliseconds since 1970. */
  at: number;
  /** By the server's clock, what came to be no later than this was there before the press. */
  since?: number;
  /** What stood in the form then. */
  draft?: string;
}

/** Where a form remembers what of it is unanswered. */
export interface SendMemory {
  get: () => Unanswered | null;
  set: (sent: Unanswered | null) => void;
}

/** What a form makes on the server. */
export interface Making<Content, Made> {
  send: (content: Content, key: string) => Promise<Made>;
  /**
   * Looks whether something that was sent after `since` is there. Where nobody can look, another content is simply
   * another thing.
   */
  seek?: (sent: Content, since: number) => Promise<Made | null>;
  /** Reads what an earlier press has made; raises when it was deleted since. */
  find?: (made: Made) => Promise<unknown>;
  /** Opens what was made, for its writer to look at. */
  open?: (made: Made) => void;
  /** Hears what an earlier press has made, whatever its writer decides (`ArrivedBefore`). */
  onEarlier?: (made: Made) => void;
}

/** What the form said before has arrived, and it says something else by now: its writer decides what becomes of that. */
export class ArrivedBefore extends Error {
  override readonly name = "ArrivedBefore";

  constructor(readonly open: (() => void) | null) {
    super("an earlier one has arrived");
  }
}

/** The server's clock and the phone's may differ by as much. */
const CLOCKS_DIFFER_MS = 10 * 60_000;
/** So may the clocks of the server's own machines, and times are told in whole seconds. */
const SERVERS_DIFFER_MS = 10_000;

/**
 * By the server's clock, when the newest thing came to be that was made from here: "Tak!", sent a moment ago, must not
 * pass for another "Tak!" that never arrived.
 */
let newestMade = 0;

function noteMade(made: unknown, atLatest = 0): void {
  const createdAt = isRecord(made) ? Date.parse(String(made.createdAt)) : atLatest;
  if (createdAt > newestMade) newestMade = createdAt;
}

/** What is there by now can't be what the next press makes. */
function beforeNow(): number {
  const time = serverTime();
  if (time === null) return Math.max(Date.now() - CLOCKS_DIFFER_MS, newestMade);
  // Nothing was made later than now, whatever an answer has said whose clock was ahead.
  return Math.max(time - SERVERS_DIFFER_MS, Math.min(newestMade, time + SERVERS_DIFFER_MS));
}

/**
 * Sends what a form makes, so that the server has it once, however often somebody presses.
 *
 * Somebody makes the group "Fodbold U10", and the answer gets lost. Perhaps the group is there, and people write in it by
 * now. So it is looked for before a failure is told: if it is there, all went well. If nobody can tell, the form
 * remembers it. The same again is the same request. And if the form says "Fodbold U12" at the next press, "Fodbold U10"
 * is looked for first: when it is there, its writer hears of it (`ArrivedBefore`) and decides whether to make another
 * one; when it isn't, it never goes out again. What was made is only ever read here.
 */
export async function sendOnce<Content, Made>(
  content: Content,
  making: Making<Content, Made>,
  memory: SendMemory,
): Promise<Made> {
  const json = JSON.stringify(content);
  const before = memory.get();
  const isSame = before?.content === json;
  if (before) {
    const made = await twice(() => seekArrived(before, making)).catch((error: unknown) => {
      // The same request with the same key does no harm; and where its user may not look, nobody can tell.
      if (isSame || !leavesOpen(error)) return null;
      throw error;
    });
    if (made !== null || !isSame) memory.set(null);
    if (made !== null && isSame) return made;
    if (made !== null) {
      making.onEarlier?.(made);
      throw new ArrivedBefore(making.open ? () => making.open?.(made) : null);
    }
  }
  const sent = isSame
    ? before
    : { content: json, key: newIdempotencyKey(), at: Date.now(), since: beforeNow() };
  memory.set(sent);
  try {
    const made = await making.send(content, sent.key);
    // Many answers say nothing of what was made, but all tell the second in which it was there.
    noteMade(made, (serverTime() ?? 0) + 1000);
    const isDeleted = isSame && (await making.find?.(made).then(() => false, isGone)) === true;
    memory.set(null);
    return isDeleted ? await sendOnce(content, making, memory) : made;
  } catch (error) {
    if (!mayHaveArrived(error)) {
      memory.set(leftOpen(sent, error));
      throw error;
    }
    const made = await seekArrived(sent, making).catch(() => null);
    if (made === null) throw error;
    memory.set(null);
    return made;
  }
}

/** What a refusal leaves open. */
function leftOpen(sent: Unanswered, refusal: unknown): Unanswered | null {
  if (!leavesOpen(refusal)) return null;
  // The server may go on to answer this key as it did now.
  return answeredWith(refusal, 429) ? { ...sent, key: newIdempotencyKey() } : sent;
}

/** Looks for what was sent and not answered; null when it isn't there, or can't be looked for. */
export async function seekArrived<Content, Made>(
  // An older version of the app has kept the phone's time alone.
  { content, at, since = at - CLOCKS_DIFFER_MS }: Unanswered,
  { seek }: Pick<Making<Content, Made>, "seek">,
): Promise<Made | null> {
  // As it was sent then, whatever this version of the app would make of it.
  const made = seek ? await seek(JSON.parse(content), since) : null;
  noteMade(made);
  return made;
}

/** Whether what a form has sent is there by now, and it still says the same: then it is done with. */
export async function hasArrived<Content, Made>(
  content: Content,
  making: Pick<Making<Content, Made>, "seek">,
  memory: SendMemory,
): Promise<boolean> {
  const sent = memory.get();
  if (sent?.content !== JSON.stringify(content)) return false;
  return (await seekArrived(sent, making).catch(() => null)) !== null;
}

/** `sendOnce` for one form; by itself it remembers what is unanswered until the form has closed. */
export function createSendOnce<Content, Made = unknown>(memory: SendMemory = createSendMemory()) {
  return (content: Content, making: Making<Content, Made>) => sendOnce(content, making, memory);
}

export function createSendMemory(): SendMemory {
  let unanswered: Unanswered | null = null;
  return {
    get: () => unanswered,
    set: (sent) => {
      unanswered = sent;
    },
  };
}
