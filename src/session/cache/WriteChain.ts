/** A write that waits for its turn or its answer. */
export interface Write<Answer> {
  /** Fails as the request does. */
  answer: Promise<Answer>;
  /** Whether no later write has been made: only the newest one says how things stand from now on. */
  isNewest: () => boolean;
}

/**
 * Sends the writes to one record one after another, so that the server gets them in the order in which the user made
 * them. A write waits for the one before even when that fails.
 */
export class WriteChain {
  private last: Promise<unknown> = Promise.resolve();
  private made = 0;

  add<Answer>(send: () => Promise<Answer>): Write<Answer> {
    this.made += 1;
    const own = this.made;
    const answer = this.last.then(send);
    this.last = answer.catch(() => {});
    return { answer, isNewest: () => own === this.made };
  }
}
