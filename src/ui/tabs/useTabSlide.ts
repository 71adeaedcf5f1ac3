import { useLayoutEffect, useRef, useState } from "react";
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from "react-native";
import { useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { usePhoneSetting } from "@/ui/usePhoneSetting";
import type { Place } from "./rowPlaces";
import { slideTo } from "./slideTo";
import type { TabLayout } from "./tabLayout";
import { remember, type TabRowMemoryHolder } from "./tabRowMemory";

/** How far from an end the row still counts as scrolled all the way. */
const SLACK = 2;

interface RowOnScreen {
  memory: TabRowMemoryHolder;
  /** False while the page of the row is hidden. */
  onScreen: boolean;
  layout: TabLayout;
}

/** Moves the underline to the shown tab, and the tab to the middle of the row. */
export function useTabSlide({ memory, onScreen, layout }: RowOnScreen, shownPlace: Place | undefined) {
  const { width, content, peek } = layout;
  const { x: toX, width: toWidth } = shownPlace ?? {};
  const reducedMotion = usePhoneSetting("reducedMotion");
  const scroller = useRef<ScrollView>(null);
  const barX = useSharedValue(memory.current.bar?.x ?? 0);
  const barWidth = useSharedValue(memory.current.bar?.width ?? 0);
  const placed = useRef(false);
  const placedPeek = useRef(peek);

  useLayoutEffect(() => {
    if (toX === undefined || toWidth === undefined || width === 0) return;
    const scrolls = content > width;
    const middle = Math.min(Math.max(0, toX - (width - toWidth) / 2), Math.max(0, content - width));
    const isFirst = !placed.current;
    placed.current = true;
    // Not before the row has its new width: it would stop at the old end.
    const scroll = (x: number, animated: boolean) => {
      if (scrolls) requestAnimationFrame(() => scroller.current?.scrollTo({ x, animated }));
    };
    if (!onScreen) {
      barX.set(toX);
      barWidth.set(toWidth);
      scroll(middle, false);
      return;
    }

    const from = isFirst ? memory.current.bar : null;
    if (isFirst) scroll(memory.current.scroll, false);
    if (from) {
      barX.set(from.x);
      barWidth.set(from.width);
    }
    // A row that takes over from another slides on from there. A new peek moves every tab: the underline jumps along.
    const animated = isFirst ? from !== null : peek === placedPeek.current;
    placedPeek.current = peek;
    remember(memory, { bar: { x: toX, width: toWidth }, ...(scrolls && { scroll: middle }) });
    barX.set(animated ? slideTo(toX) : toX);
    barWidth.set(animated ? slideTo(toWidth) : toWidth);
    scroll(middle, animated && !reducedMotion);
  }, [toX, toWidth, width, content, peek, reducedMotion, onScreen, memory, barX, barWidth]);

  const seen = useRef(onScreen);
  useLayoutEffect(() => {
    seen.current = onScreen;
  });
  // The next row goes on from where the underline is, also in the middle of its way.
  useLayoutEffect(
    () => () => {
      if (!seen.current || !placed.current) return;
      remember(memory, { bar: { x: barX.get(), width: barWidth.get() } });
    },
    [memory, barX, barWidth],
  );

  const underline = useAnimatedStyle(() => ({
    width: barWidth.get(),
    transform: [{ translateX: barX.get() }],
  }));
  return { scroller, underline };
}

/** Tells at which ends of the row more tabs wait out of sight. */
export function useHiddenEnds({ memory, onScreen, layout: { width, content } }: RowOnScreen) {
  const [scrolled, setScrolled] = useState({ fromStart: false, toEnd: false });
  const offset = useRef(memory.current.scroll);
  const note = () => {
    const fromStart = offset.current > SLACK;
    const toEnd = offset.current + width >= content - SLACK;
    setScrolled((before) =>
      before.fromStart === fromStart && before.toEnd === toEnd ? before : { fromStart, toEnd },
    );
  };
  useLayoutEffect(note, [width, content]);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.x;
    if (onScreen) remember(memory, { scroll: offset.current });
    note();
  };

  const scrolls = content > width + 1;
  return { scrolls, onScroll, left: scrolls && scrolled.fromStart, right: scrolls && !scrolled.toEnd };
}
