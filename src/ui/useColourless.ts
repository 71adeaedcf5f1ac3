import { useSyncExternalStore } from "react";
import { phoneSetting } from "@/platform/accessibility";
import { useTheme } from "./theme";

/** Whether the phone shows colours so that they can't be relied on, by each setting that says so. */
const phone = { grayscale: false, highTextContrast: false };
const listeners = new Set<() => void>();
let following = false;

function follow(): void {
  following = true;
  for (const name of ["grayscale", "highTextContrast"] as const) {
    const take = (on: boolean) => {
      phone[name] = on;
      for (const listener of listeners) listener();
    };
    const setting = phoneSetting(name);
    setting.onChange(take);
    setting.read().then(take, () => {});
  }
}

function subscribe(listener: () => void): () => void {
  if (!following) follow();
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function phoneIsColourless(): boolean {
  return phone.grayscale || phone.highTextContrast;
}

/** True when colour alone may not carry a meaning: callers then add an edge or a word. */
export function useColourless(): boolean {
  const colourless = useSyncExternalStore(subscribe, phoneIsColourless, phoneIsColourless);
  return useTheme().contrast || colourless;
}
