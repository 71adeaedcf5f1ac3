/** Sends a request that can be ended from here as well as by the caller's own signal. */
export async function abortable<T>(
  given: AbortSignal | undefined,
  send: (request: AbortController) => Promise<T>,
): Promise<T> {
  const request = new AbortController();
  const abort = () => request.abort();
  if (given?.aborted) abort();
  given?.addEventListener("abort", abort);
  try {
    return await send(request);
  } finally {
    given?.removeEventListener("abort", abort);
  }
}

/** A connection that has brought nothing for so long is dead, though it may never say so. */
const LIMIT_MS = 30_000;

/** Sends a request whose answer is small and comes soon, if it comes at all. */
export function inTime<T>(
  given: AbortSignal | undefined,
  send: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  return abortable(given, async (request) => {
    const timer = setTimeout(() => request.abort(), LIMIT_MS);
    try {
      return await send(request.signal);
    } finally {
      clearTimeout(timer);
    }
  });
}
