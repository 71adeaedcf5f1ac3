/*
 * Works out whether the page is light or dark: the app's own choice comes first, and the browser's
 * preference counts while that choice is "system". A change of either goes through `tell`, which
 * sets the page's property and then wakes the subscribed components.
 */
import { useSyncExternalStore } from "react";
import type { ColourScheme } from "./colourScheme";

let override: "system" | ColourScheme = "system";
const listeners = new Set<() => void>();
const prefersDark = globalThis.matchMedia?.("(prefers-color-scheme: dark)");

function tell(): void {
  // The browser paints scroll bars, form controls and the ground behind the first frame by this property.
  globalThis.document?.documentElement.style.setProperty("color-scheme", currentColourScheme());
  for (const listener of listeners) listener();
}

// This also fires while a choice overrides the browser; the result is then the same string, and
// React draws nothing anew.
prefersDark?.addEventListener("change", tell);

export function overrideColourScheme(choice: "system" | ColourScheme): void {
  override = choice;
  tell();
}

export function currentColourScheme(): ColourScheme {
  if (override !== "system") return override;
  return prefersDark?.matches ? "dark" : "light";
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function useColourScheme(): ColourScheme {
  return useSyncExternalStore(subscribe, currentColourScheme, currentColourScheme);
}
