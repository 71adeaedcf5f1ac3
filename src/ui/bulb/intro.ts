import { readSecret } from "@/platform/secureStore";
import { STORE_SHOTS } from "@/session/config";
import { keepChoice } from "@/ui/keepChoice";
import { createStore, useStore, type Store } from "@/ui/store";

const STORAGE_KEY = "kavro.feedbackIntroSeen";

/** Made when it is first needed, so that starting the app doesn't wait for the phone's storage. */
let store: Store<boolean> | undefined;

function introSeen(): Store<boolean> {
  return (store ??= createStore(STORE_SHOTS || readSeen()));
}

function readSeen(): boolean {
  try {
    return readSecret(STORAGE_KEY) === "1";
  } catch {
    return false;
  }
}

/** Whether the user has understood what the feedback bulb is for. */
export function useIntroSeen(): boolean {
  return useStore(introSeen());
}

export function markIntroSeen(): void {
  if (introSeen().get()) return;
  introSeen().set(true);
  keepChoice(STORAGE_KEY, true);
}
