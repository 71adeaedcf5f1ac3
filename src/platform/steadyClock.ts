const startedAt = Date.now() - performance.now();

/**
 * The time in milliseconds, by the phone's clock as it stood when the app started. It only runs forward, also when the
 * phone's clock is set back: spans are measured with it. It is no time to show, to save or to send.
 */
export function steadyNow(): number {
  return startedAt + performance.now();
}
