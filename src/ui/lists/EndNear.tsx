import { useEffect, useRef } from "react";
import { View } from "react-native";
import { placeOnScreen } from "@/platform/placeOnScreen";
import { useWindowSize } from "@/platform/windowSize";
import { useLatest } from "@/ui/useLatest";

/** A list draws its rows a few at a time. */
const DRAWN_AFTER_MS = 250;
/** An end that lies further down is out of the list's own reach at first, and it notices when the user comes near. */
const NEAR_SCREENS = 3;

/**
 * Stands at the end of a list that has more, and tells when there are so few rows above it that the list may not notice.
 * It asks once for each of its heights: one that is held as tall as the screen has done so while it was empty. The number
 * of rows is the `key`, so that it looks again when that changes.
 */
export function EndNear({ onNear }: { onNear: () => void }) {
  const end = useRef<View>(null);
  const { height } = useWindowSize();
  const tell = useLatest(onNear);
  useEffect(() => {
    let before: number | null = null;
    const look = () =>
      placeOnScreen(end.current, ({ y, width }) => {
        // What isn't shown has no width.
        if (width === 0 || y >= NEAR_SCREENS * height) return;
        // Rows that are drawn by now push it further down.
        if (y === before) return tell();
        before = y;
        timer = setTimeout(look, DRAWN_AFTER_MS);
      });
    let timer = setTimeout(look, DRAWN_AFTER_MS);
    return () => clearTimeout(timer);
  }, [height, tell]);
  return <View ref={end} collapsable={false} />;
}
