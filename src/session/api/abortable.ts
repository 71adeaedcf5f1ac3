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

// A dead connection may never say that it is dead, and a phone opens only a few to one server.

const ANSWER_MS = 30_000;
const MOVE_MS = 60_000;

/** What failed when a server kept silent. */
export const SILENCE = "no answer in time";

/** Sends a request that fails when its whole answer hasn't come within half a minute. */
export function inTime<T>(
  given: AbortSignal | undefined,
  send: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  return abortable(given, async (request) => {
    let silent = false;
    const timer = setTimeout(() => {
      silent = true;
      request.abort();
    }, ANSWER_MS);
    try {
      return await send(request.signal);
    } catch (failure) {
      throw silent ? new Error(SILENCE) : failure;
    } finally {
      clearTimeout(timer);
    }
  });
}

/** Sends a body that may take as long as it likes, and fails when none of it has moved for a minute. */
export function whileItMoves<T>(
  given: AbortSignal | undefined,
  onProgress: ((done: number) => void) | undefined,
  send: (signal: AbortSignal, onProgress: (done: number) => void) => Promise<T>,
): Promise<T> {
  return abortable(given, async (request) => {
    const end = () => request.abort();
    let timer = setTimeout(end, MOVE_MS);
    const moved = (done: number) => {
      clearTimeout(timer);
      timer = setTimeout(end, MOVE_MS);
      onProgress?.(done);
    };
    try {
      return await send(request.signal, moved);
    } finally {
      clearTimeout(timer);
    }
  });
}
