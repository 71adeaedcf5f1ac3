/** Tells the client when to ask for conversations and messages again. */
export const POLL = { pollAfterMs: 5000 };
