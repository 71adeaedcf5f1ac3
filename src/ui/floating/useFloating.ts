import { useLayoutEffect, useState, type ReactElement } from "react";
import { useCoversBulb } from "@/ui/bulb/registry";
import { useLatest } from "@/ui/useLatest";
import { hideFloating, showFloating } from "./layer";

/**
 * Draws a node above the whole app while one is given, in window coordinates. The layer goes when the caller
 * answers `onClose` by giving none.
 */
export function useFloating(node: ReactElement | null, onClose: (dismissed: boolean) => void): void {
  const [owner] = useState(() => ({}));
  const close = useLatest(onClose);
  useCoversBulb(node !== null);
  useLayoutEffect(() => {
    if (node) showFloating({ owner, node, onClose: close });
    else hideFloating(owner);
  }, [owner, node, close]);
  useLayoutEffect(() => () => hideFloating(owner), [owner]);
}
