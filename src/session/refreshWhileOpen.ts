import { isForeground, onForeground } from "@/platform/appState";

const INTERVAL_MS = 15_000;

/** Refreshes again and again while the app is open, and at once when it is opened. Returns the way to stop. */
export function refreshWhileOpen(refresh: () => unknown): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;
  const stop = () => clearInterval(timer);
  const start = () => {
    stop();
    timer = setInterval(refresh, INTERVAL_MS);
  };

  if (isForeground()) start();
  const stopWatching = onForeground((open) => {
    if (!open) return stop();
    refresh();
    start();
  });
  return () => {
    stopWatching();
    stop();
  };
}
