import { useEffect, useEffectEvent } from "react";
import { closeAtTouchElsewhere } from "./layer";

/**
 * For what lies above the whole app: another page may show below it, as when a notification is tapped, and would be
 * hidden.
 */
export function useClosesWithPage(open: boolean, onClose: () => void): void {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (!open) return;
    return closeAtTouchElsewhere({ holds: () => true, onClose: () => close() });
  }, [open]);
}
