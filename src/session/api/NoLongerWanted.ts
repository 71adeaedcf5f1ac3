/**
 * Ends a write that is nobody's business any more: its user has decided otherwise since, or has signed out. It is no
 * failure to tell of, and no success either: it may have arrived.
 */
export class NoLongerWanted extends Error {}
