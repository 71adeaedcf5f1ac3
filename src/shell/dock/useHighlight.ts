import { useEffect, useRef, useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";

export const HIGHLIGHT_SIZE = 48;
const SLIDE = { duration: 300, easing: Easing.inOut(Easing.cubic) };

/** The square behind the selected tab: it slides from tab to tab in a track whose width is measured. */
export function useHighlight(count: number, active: number) {
  const [width, setWidth] = useState(0);
  // Negative until the first placing; then nothing shows.
  const left = useSharedValue(-1);
  const placed = useRef<number | null>(null);

  const place = (index: number) => {
    if (width === 0 || index < 0 || index === placed.current) return;
    const tab = width / count;
    const target = tab * index + (tab - HIGHLIGHT_SIZE) / 2;
    left.set(placed.current === null ? target : withTiming(target, SLIDE));
    placed.current = index;
  };
  // After every drawing: a press may have moved the highlight to a tab that then wasn't opened.
  useEffect(() => place(active));

  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    if (nativeEvent.layout.width === width) return;
    placed.current = null;
    setWidth(nativeEvent.layout.width);
  };
  const style = useAnimatedStyle(() => ({
    opacity: left.get() < 0 ? 0 : 1,
    transform: [{ translateX: left.get() }],
  }));
  return { onLayout, place, style };
}
