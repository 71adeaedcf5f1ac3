import { ctx } from "expo-router/_ctx";

type LoadBundle = (path: string) => Promise<void>;

/** The bundler's own way to load a part of the code. */
const LOAD = "__loadBundleAsync";

const RETRY_MS = 2000;

/**
 * A browser gets each screen over the network when it first opens. Where that fails, React would take the whole client
 * away: the screen waits for the network instead.
 */
export function insistOnScreens(): void {
  const bundler = globalThis as { [LOAD]?: LoadBundle };
  const load = bundler[LOAD];
  if (!load || __DEV__) return;
  const insist: LoadBundle = (path) => load(path).catch(() => wait(RETRY_MS).then(() => insist(path)));
  bundler[LOAD] = insist;
}

/**
 * Fetches the screens that haven't opened yet, one by one when nothing else is to be done. They then open without a
 * wait, and also when the network has gone.
 */
export async function fetchScreens(): Promise<void> {
  for (const screen of ctx.keys()) {
    await idle();
    await ctx(screen);
  }
}

function idle(): Promise<void> {
  return new Promise((resolve) => {
    if ("requestIdleCallback" in window) requestIdleCallback(() => resolve());
    else setTimeout(resolve, 50);
  });
}

function wait(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}
