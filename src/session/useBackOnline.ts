import { useEffect, useEffectEvent, useRef } from "react";
import { useOffline } from "./useAuth";

/** For what couldn't come without the network, and wouldn't ask again by itself. */
export function useBackOnline(askAgain: () => void): void {
  const offline = useOffline();
  const wasOffline = useRef(offline);
  const backOnline = useEffectEvent(askAgain);
  useEffect(() => {
    if (wasOffline.current && !offline) backOnline();
    wasOffline.current = offline;
  }, [offline]);
}
