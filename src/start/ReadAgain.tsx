import { useEffect, useEffectEvent } from "react";
import { useQueryClient } from "@tanstack/react-query";
import { onForeground } from "@/platform/appState";
import { loadFailedPictures } from "@/platform/pictures/failedPictures";
import { isFeed } from "@/session/cache/keys";
import { useBackOnline } from "@/session/useBackOnline";

/** Who was away for less finds what they left. */
const LONG_AWAY_MS = 5 * 60_000;

/**
 * Reads anew all that is shown, once the server can be reached again, and when the phone is taken up again after a while:
 * only a part of it asks for changes by itself. Draws nothing.
 */
export function ReadAgain() {
  const queryClient = useQueryClient();
  useBackOnline(async () => {
    loadFailedPictures();
    // What loads for the first time may still wait for a dead connection, and wouldn't be asked for a second time.
    await queryClient.cancelQueries({ type: "active", predicate: ({ state }) => state.data === undefined });
    await queryClient.invalidateQueries();
  });

  const appIsBack = useEffectEvent(() => {
    loadFailedPictures();
    // The feed offers what is new, and lets the user choose when it moves.
    void queryClient.invalidateQueries({ predicate: ({ queryKey }) => !isFeed(queryKey) });
  });
  useEffect(() => {
    let leftAt: number | null = null;
    return onForeground((foreground) => {
      if (foreground && leftAt !== null && Date.now() - leftAt >= LONG_AWAY_MS) appIsBack();
      leftAt = foreground ? null : Date.now();
    });
  }, []);
  return null;
}
