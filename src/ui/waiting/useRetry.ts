import { useState } from "react";

/** A press is seen to have done something, however quickly the next try fails too. */
const LEAST_MS = 500;

/** For a button that tries again: `busy` until what `onRetry` returns has ended. */
export function useRetry(onRetry: () => unknown): { busy: boolean; onPress: () => void } {
  const [busy, setBusy] = useState(false);
  const retry = async () => {
    if (busy) return;
    setBusy(true);
    await Promise.allSettled([onRetry(), new Promise((seen) => setTimeout(seen, LEAST_MS))]);
    setBusy(false);
  };
  return { busy, onPress: () => void retry() };
}
