import { useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { ScrollView, View, type NativeScrollEvent, type NativeSyntheticEvent } from "react-native";
import { pageAt } from "./viewing";

interface PagerProps {
  /** A key for each page. */
  pages: readonly (string | number)[];
  /** The page that shows. At first it is the one to open. */
  current: number;
  onPage: (page: number) => void;
  /** Of a page. */
  width: number;
  height: number;
  /** Whether a swipe turns the page. */
  swipes: boolean;
  children: (page: number) => ReactNode;
}

/**
 * Pages side by side, of which only the one in sight and its neighbours hold anything. A list would choose them by how
 * far it is scrolled, which means nothing while the phone turns, and a film would begin anew.
 */
export function Pager({ pages, current, onPage, width, height, swipes, children }: PagerProps) {
  const scroller = useRef<ScrollView>(null);
  // The phone scrolls there whenever this changes.
  const [opening] = useState({ x: current * width, y: 0 });
  /** The page that shows, and whether the scroller is still on its way to it after a turn of the phone. */
  const place = useRef({ page: current, width, arriving: false });
  useLayoutEffect(() => {
    const { page, width: before } = place.current;
    place.current = { page, width, arriving: width !== before && page > 0 };
    scroller.current?.scrollTo({ x: page * width, animated: false });
  }, [width]);

  const scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { page, arriving, width: known } = place.current;
    const measured = nativeEvent.layoutMeasurement.width;
    const offset = nativeEvent.contentOffset.x;
    if (Math.abs(measured - known) > 1) return;
    if (arriving && Math.abs(offset - page * known) > 1) return;
    const next = pageAt(offset, known, pages.length);
    place.current = { page: next, width: known, arriving: false };
    if (next !== current) onPage(next);
  };
  return (
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled
      scrollEnabled={swipes}
      showsHorizontalScrollIndicator={false}
      contentOffset={opening}
      scrollEventThrottle={16}
      onScroll={scrolled}
      onScrollBeginDrag={() => {
        place.current.arriving = false;
      }}
    >
      {pages.map((key, page) => (
        <View key={key} style={{ width, height }}>
          {Math.abs(page - current) <= 1 && children(page)}
        </View>
      ))}
    </ScrollView>
  );
}
