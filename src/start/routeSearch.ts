import * as search from "expo-router/build/fork/getStateFromPath";
import { isRecord } from "@/session/isRecord";

type FindScreen = typeof search.getStateFromPath;

/**
 * At every press that opens a screen, the router makes ready all of its hundreds of screens anew to find one: on a
 * phone, a fifth of all the work between the press and the new screen. So it is given only those that can be meant.
 */
export function searchFewScreens(): void {
  const find = search.getStateFromPath;
  const findAmongFew: FindScreen = (address, screens, segments) =>
    find(address, screens && screensFor(address, screens), segments);
  const router: object = search;
  Object.assign(router, { getStateFromPath: findAmongFew });
}

/** Leaves out every screen whose path has a word that isn't in the address. */
export function screensFor<Screens extends object>(address: string, screens: Screens): Screens {
  const words = new Set(address.split(/[/?#]/));
  return fitting(screens, words);
}

function fitting<Screens extends object>(screens: Screens, words: ReadonlySet<string>): Screens {
  if (!("screens" in screens) || !isRecord(screens.screens)) return screens;
  const left = Object.entries(screens.screens)
    // A folder without any would itself pass for a screen.
    .filter(([, screen], at) => at === 0 || hasWords(screen, words))
    .map(([name, screen]) => [name, isRecord(screen) ? fitting(screen, words) : screen]);
  return { ...screens, screens: Object.fromEntries(left) };
}

function hasWords(screen: unknown, words: ReadonlySet<string>): boolean {
  const path = isRecord(screen) ? screen.path : screen;
  return (
    typeof path !== "string" || path.split("/").every((part) => /^(?:[:*(]|$)/.test(part) || words.has(part))
  );
}
