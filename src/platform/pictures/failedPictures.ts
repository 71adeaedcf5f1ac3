import { useEffect, useEffectEvent } from "react";

const waiting = new Set<() => void>();

/** Has the pictures asked for again that couldn't load: the server can be reached again. */
export function loadFailedPictures(): void {
  for (const ask of waiting) ask();
}

/** Runs `ask` when a picture that has `failed` may load by now. */
export function useAskAgain(failed: boolean, ask: () => void): void {
  const again = useEffectEvent(ask);
  useEffect(() => {
    if (!failed) return;
    const run = () => again();
    waiting.add(run);
    return () => void waiting.delete(run);
  }, [failed]);
}
