import { AppState } from "react-native";

export function isForeground(): boolean {
  return AppState.currentState === "active";
}

/** Tells the listener of every change between foreground and background; returns the way to stop. */
export function onForeground(listener: (foreground: boolean) => void): () => void {
  const subscription = AppState.addEventListener("change", (state) => listener(state === "active"));
  return () => subscription.remove();
}
