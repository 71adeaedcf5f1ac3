import { useSyncExternalStore } from "react";
import { isForeground, onForeground } from "@/platform/appState";

/** Whether something that is shown can be seen as well: nothing can while the app is in the background. */
export function useOnScreen(shown: boolean): boolean {
  const foreground = useSyncExternalStore(onForeground, isForeground, isForeground);
  return shown && foreground;
}
