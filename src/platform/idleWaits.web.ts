const LONGEST_MS = 1000;

/**
 * Lists draw their further rows once the page is idle. A slow computer may leave it no such moment, and the list would
 * end with its first rows: nothing waits for long any more.
 */
export function limitIdleWaits(): void {
  if (!("requestIdleCallback" in window)) return;
  const request = window.requestIdleCallback.bind(window);
  window.requestIdleCallback = (run, options) => request(run, { timeout: LONGEST_MS, ...options });
}
