import type { PolledEnvelope } from "@/session/api/records";

/**
 * What one screen remembers of a record that it asks for again and again: the server's name for the state that it
 * has, and when to ask next. A new screen begins with a full answer.
 */
export class Polling {
  private readonly states = new Map<string, string>();

  constructor(
    /** Until the server names another interval. */
    public intervalMs: number,
  ) {}

  /**
   * Asks for a part of the record (for lists: the page's cursor) and gives what the cache holds from now on. When
   * nothing has changed, that is the very object that `cached` gives, so that nothing is drawn anew.
   *
   * `signal` is the query's own. With it, an answer that the cache won't take isn't remembered as known: the next poll
   * would only hear that nothing has changed since.
   */
  async read<Data, Kept>(
    part: string,
    cached: () => Kept | undefined,
    ask: (ifChanged: string | undefined) => Promise<PolledEnvelope<Data>>,
    keep: (answer: PolledEnvelope<Data>) => Kept | Promise<Kept>,
    signal?: AbortSignal,
  ): Promise<Kept> {
    const answer = await ask(cached() === undefined ? undefined : this.states.get(part));
    if (answer.meta.pollAfterMs) this.intervalMs = answer.meta.pollAfterMs;
    if (answer.meta.unchanged) {
      const same = cached();
      if (same !== undefined) return same;
      // The record has left the cache meanwhile, and this answer has none.
      if (this.states.delete(part)) return this.read(part, cached, ask, keep, signal);
    }
    const kept = await keep(answer);
    if (signal?.aborted) throw new Error("No longer wanted");
    if (answer.meta.state) this.states.set(part, answer.meta.state);
    else this.states.delete(part);
    return kept;
  }
}
