import { replaceEqualDeep } from "@tanstack/react-query";
import type { PolledEnvelope } from "@/session/api/records";

/** The server's name for a state, and the record that came with it. */
interface Known {
  state: string;
  record: unknown;
}

/**
 * What one screen remembers of a record that it asks for again and again: the server's name for the state that it
 * has, and when to ask next. A new screen begins with a full answer.
 */
export class Polling {
  private readonly known = new Map<string, Known>();

  constructor(
    /** Until the server names another interval. */
    public intervalMs: number,
  ) {}

  /**
   * Asks for a part of the record (for lists: the page's cursor) and gives what the cache holds from now on. When
   * nothing has changed, that is the very object that `cached` gives, so that nothing is drawn anew.
   */
  async read<Data, Kept>(
    part: string,
    cached: () => Kept | undefined,
    ask: (ifChanged: string | undefined) => Promise<PolledEnvelope<Data>>,
    keep: (answer: PolledEnvelope<Data>) => Kept | Promise<Kept>,
  ): Promise<Kept> {
    const answer = await ask(this.stateOf(part, cached()));
    if (answer.meta.pollAfterMs) this.intervalMs = answer.meta.pollAfterMs;
    if (answer.meta.unchanged) {
      const same = cached();
      if (same !== undefined) return same;
      // The record has left the cache meanwhile, and this answer has none.
      if (this.known.delete(part)) return this.read(part, cached, ask, keep);
    }
    const record = await keep(answer);
    if (answer.meta.state) this.known.set(part, { state: answer.meta.state, record });
    else this.known.delete(part);
    return record;
  }

  /**
   * Only while the cache holds what came with the state: an answer may never have got there, or the user has changed it
   * since, and from then on the server would say that nothing has changed.
   */
  private stateOf(part: string, cached: unknown): string | undefined {
    const known = this.known.get(part);
    if (!known || cached === undefined || replaceEqualDeep(cached, known.record) !== cached) return undefined;
    // The cache keeps equal objects of its own: with these, the next comparison ends at once.
    known.record = cached;
    return known.state;
  }
}
