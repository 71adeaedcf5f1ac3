import { ctx } from "expo-router/_ctx";

/**
 * A browser gets each screen over the network when it first opens. Fetched ahead, one by one as soon as the first one
 * stands and nothing else is to be done, they also open when the network has gone.
 */
export async function fetchScreens(): Promise<void> {
  for (const screen of ctx.keys()) {
    await idle();
    try {
      await ctx(screen);
    } catch {
      // It is asked for again when it opens.
    }
  }
}

function idle(): Promise<void> {
  return new Promise((resolve) => {
    if ("requestIdleCallback" in window) requestIdleCallback(() => resolve());
    else setTimeout(resolve, 50);
  });
}
