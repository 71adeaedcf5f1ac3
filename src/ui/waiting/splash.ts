import { hideSplash, keepSplash } from "@/platform/splash";

/** The app never hides behind its splash screen longer than this. */
const SPLASH_MAX_MS = 2000;

let held = false;

/** Keeps the splash screen over the app until there is something to see. */
export function holdSplash(): void {
  held = true;
  // A phone that refuses has no splash screen to keep.
  keepSplash().catch(() => {});
  setTimeout(releaseSplash, SPLASH_MAX_MS);
}

export function releaseSplash(): void {
  if (!held) return;
  held = false;
  requestAnimationFrame(hideSplash);
}
