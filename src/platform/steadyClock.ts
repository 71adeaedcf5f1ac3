const startedAt = Date.now() - performance.now();

/**
 * The time in milliseconds, by the phone's clock as it stood when the app started. It only runs forward, also when the
 * phone's clock is set back: spans are measured with it. It is no time to show, to save or to send.
 */
export function steadyNow(): number {
  return startedAt + performance.now();
}

/** When an event happened, by its own time stamp: a busy phone may get to it much later. */
export function steadyTimeOf(timeStamp: number): number {
  // On Android both count from the phone's start. React Native means to let `performance.now` count from the app's, and
  // then this is the time by which the event is heard of.
  return Math.min(startedAt + timeStamp, steadyNow());
}
