type LoadBundle = (path: string) => Promise<void>;

/** The bundler's own way to load a part of the code. */
const LOAD = "__loadBundleAsync";

const RETRY_MS = 2000;

/**
 * A browser gets the formatted editor and the table of emojis over the network when they are first needed. Where that
 * fails, React would take the whole screen away: it waits for the network instead.
 */
export function insistOnLaterCode(): void {
  const bundler = globalThis as { [LOAD]?: LoadBundle };
  const load = bundler[LOAD];
  if (!load || __DEV__) return;
  const insist: LoadBundle = (path) => load(path).catch(() => wait(RETRY_MS).then(() => insist(path)));
  bundler[LOAD] = insist;
}

function wait(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}
