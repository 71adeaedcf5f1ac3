import { useEffect, useRef, useState, type ReactElement, type RefObject } from "react";
import type { GestureResponderEvent, View } from "react-native";
import { placeOnScreen } from "@/platform/placeOnScreen";
import { ImpactFeedbackStyle, impactAsync, selectionAsync } from "@/ui/haptics";
import { useLatest } from "@/ui/useLatest";
import { BURST_MS, HeartBurst } from "./HeartBurst";
import { HEART } from "./reactions";
import { tapSplitter } from "./tapSplitter";

interface DoubleTapHeart {
  /** To be given to the container, in which the burst is placed. */
  box: RefObject<View | null>;
  /** Acts on a double tap that the host has recognised itself, at a point of the container. */
  at: (x: number, y: number) => void;
  /** A press handler for what can be tapped in the container. A single tap keeps its own meaning. */
  press: (single?: () => void) => (event: GestureResponderEvent) => void;
  /** To be drawn in the container, above all else. */
  heart: ReactElement | null;
}

/**
 * A double tap gives the heart, or takes it back. `current` is the viewer's reaction now: with another one than the
 * heart, double taps do nothing.
 */
export function useDoubleTapHeart(
  mayReact: boolean,
  current: string | null,
  toggleHeart: () => void,
): DoubleTapHeart {
  const box = useRef<View>(null);
  const [splitter] = useState(() => tapSplitter());
  const [burst, setBurst] = useState<{ x: number; y: number; key: number } | null>(null);
  const removing = mayReact && current === HEART;
  const active = removing || (mayReact && current === null);

  useEffect(() => splitter.cancel, [splitter]);
  useEffect(() => {
    if (!burst) return;
    const timer = setTimeout(() => setBurst(null), BURST_MS);
    return () => clearTimeout(timer);
  }, [burst]);

  // What is drawn may change between the first tap and the second.
  const at = useLatest((x: number, y: number) => {
    if (!active) return;
    if (removing) selectionAsync().catch(() => {});
    else impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
    toggleHeart();
    setBurst(removing ? null : { x, y, key: Date.now() });
  });
  const press = (single?: () => void) => (event: GestureResponderEvent) => {
    // A browser's key has no place, and is no tap.
    if (!active || !("nativeEvent" in event)) single?.();
    else if (splitter.tap(single)) {
      const { pageX, pageY } = event.nativeEvent;
      placeOnScreen(box.current, ({ x, y }) => at(pageX - x, pageY - y));
    }
  };
  return { box, at, press, heart: burst && <HeartBurst {...burst} key={burst.key} /> };
}
