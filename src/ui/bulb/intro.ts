import { useSyncExternalStore } from "react";
import { readSecret, writeSecret } from "@/platform/secureStore";
import { STORE_SHOTS } from "@/session/config";

const KEY = "kavro.feedbackIntroSeen";

/** Null until first needed. */
let seen: boolean | null = null;
const listeners = new Set<() => void>();

function readSeen(): boolean {
  if (STORE_SHOTS) return true;
  try {
    return readSecret(KEY) === "1";
  } catch {
    return false;
  }
}

export function introSeen(): boolean {
  seen ??= readSeen();
  return seen;
}

export function markIntroSeen(): void {
  if (introSeen()) return;
  seen = true;
  for (const listener of listeners) listener();
  try {
    writeSecret(KEY, "1");
  } catch {
    // It shows once more after a restart.
  }
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function useIntroSeen(): boolean {
  return useSyncExternalStore(subscribe, introSeen, introSeen);
}
