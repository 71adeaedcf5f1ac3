import { useFocusEffect } from "expo-router";
import {
  createContext,
  useCallback,
  useContext,
  useLayoutEffect,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
  type RefObject,
} from "react";
import {
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from "react-native";
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { claimBulb, releaseBulb, setBulbGone } from "@/ui/bulb/registry";
import { KeptShown } from "@/ui/tabs/KeptPages";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { usePhoneSetting } from "@/ui/usePhoneSetting";
import { afterScroll, headerAtRest, type HeaderTravel } from "./headerTravel";

const SLIDE_MS = 200;

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** A list or scroll view, as far as a header needs it. */
export type ScrollTarget =
  | { scrollToOffset(to: { offset: number; animated?: boolean }): void }
  | { scrollTo(to: { y: number; animated?: boolean }): void };

/** What the list under a hiding header takes from it. All but `top` go to the list itself, which `top` would move. */
export interface HidingScroll {
  readonly onScroll?: (event: ScrollEvent) => void;
  readonly scrollEventThrottle?: number;
  readonly ref?: (list: ScrollTarget | null) => void;
  /** The room that its content leaves at the top: put `HeaderSpace` first, or pad by this much. */
  readonly top: number;
}

export type HidingContent = ReactNode | ((scroll: HidingScroll) => ReactNode);

const NO_HEADER: HidingScroll = { top: 0 };
const ScrollContext = createContext<HidingScroll>(NO_HEADER);
const ToTopContext = createContext<(() => void) | null>(null);

/** For a list that stands deeper than the hiding header's own content, such as those of kept pages. */
export function useHidingScroll(): HidingScroll {
  const scroll = useContext(ScrollContext);
  const handOver = scroll.ref;
  const shown = useContext(KeptShown) !== false;
  const list = useRef<ScrollTarget>(null);
  // Of several lists, the header has the one that shows.
  useLayoutEffect(() => {
    if (!shown || !handOver) return;
    if (list.current) handOver(list.current);
    return () => handOver(null);
  }, [shown, handOver]);
  const ref = useLatest((given: ScrollTarget | null) => {
    list.current = given;
    if (shown) handOver?.(given);
  });
  return handOver ? { ...scroll, ref } : scroll;
}

/** Scrolls the list to its top. Only what stands in a hiding header gets it; anything else gets null. */
export function useToTop(): (() => void) | null {
  return useContext(ToTopContext);
}

/** Stands first in the list, so that its content begins below the header. */
export function HeaderSpace() {
  const { top } = useContext(ScrollContext);
  return top > 0 ? <View style={{ height: top }} /> : null;
}

interface Props {
  header: ReactElement;
  /** A first guess; the header's own height takes its place. */
  height: number;
  /** For a page that begins with a title of its own: near the top, the header stays hidden. */
  popIn?: boolean;
  /** The height of what the list begins scrolled past, such as a search field. */
  tuck?: number;
  scrollRef?: RefObject<ScrollTarget | null>;
  children: HidingContent;
}

/** Lays a header over a list; it makes room while the user reads on and returns as soon as they turn back. */
export function HidingHeader({ header, children, ...props }: Props) {
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  const { scroll, toTop, measure, slide, reveal, away } = useHiding(props);
  const ground = { backgroundColor: theme.ground };
  return (
    <View style={[styles.page, ground, { paddingTop: insets.top }]}>
      {/* First, as a keyboard would otherwise reach it only through the whole list. */}
      <Animated.View
        {...outOfReach(away)}
        onLayout={measure}
        onFocus={reveal}
        style={[styles.header, ground, { top: insets.top }, slide]}
      >
        <ToTopContext value={toTop}>{header}</ToTopContext>
      </Animated.View>
      <ScrollContext value={scroll}>
        {typeof children === "function" ? children(scroll) : children}
      </ScrollContext>
      <View style={[styles.statusBar, ground, { height: insets.top }]} />
    </View>
  );
}

function useHiding({
  height: guess,
  popIn = false,
  tuck = 0,
  scrollRef,
}: Omit<Props, "header" | "children">) {
  const [height, setHeight] = useState(guess);
  const size = useSharedValue(guess);
  const hide = useSharedValue(popIn ? 1 : 0);
  const travel = useRef(headerAtRest(popIn));
  const ownRef = useRef<ScrollTarget>(null);

  const topZone = { ends: height + tuck, popIn };
  // Near the top the page has its own title and way back, and neither keys nor readers find a second one.
  const [away, setAway] = useState(popIn);
  const moveTo = (after: HeaderTravel) => {
    const wasHidden = travel.current.hidden;
    travel.current = after;
    setAway(popIn && (after.at <= topZone.ends || after.at === Infinity));
    if (after.hidden === wasHidden) return;
    hide.set(withTiming(after.hidden ? 1 : 0, { duration: SLIDE_MS }));
    setBulbGone(hide, after.hidden);
  };
  const onScroll = ({ nativeEvent: { contentOffset, layoutMeasurement } }: ScrollEvent) => {
    moveTo(afterScroll(travel.current, contentOffset.y, layoutMeasurement.height, topZone));
  };
  // The keyboard's focus may reach a header that made room.
  const reveal = () => moveTo({ ...travel.current, hidden: false });

  const animated = !usePhoneSetting("reducedMotion");
  const toTop = () => scrollToTop((scrollRef ?? ownRef).current, animated);

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const measured = Math.round(nativeEvent.layout.height);
    if (measured === height) return;
    setHeight(measured);
    size.set(measured);
  };

  useBulbAlong(hide, size, travel);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: -hide.get() * size.get() }] }));
  const ref = useLatest((list: ScrollTarget | null) => {
    ownRef.current = list;
    if (scrollRef) scrollRef.current = list;
    // What takes the list's place may have nothing to scroll, and the way back is in the header.
    if (!list) moveTo(headerAtRest(popIn));
  });
  const scroll: HidingScroll = { onScroll, scrollEventThrottle: 16, top: popIn ? 0 : height, ref };
  return { scroll, toTop, measure, slide, reveal, away };
}

/** The feedback bulb slides with the header of the screen in focus, which it knows by its `hide`. */
function useBulbAlong(
  hide: SharedValue<number>,
  size: SharedValue<number>,
  travel: RefObject<HeaderTravel>,
): void {
  useFocusEffect(
    useCallback(() => {
      claimBulb(hide, hide, size);
      setBulbGone(hide, travel.current.hidden);
      return () => releaseBulb(hide);
    }, [hide, size, travel]),
  );
}

export function scrollToTop(list: ScrollTarget | null, animated: boolean): void {
  if (!list) return;
  if ("scrollToOffset" in list) list.scrollToOffset({ offset: 0, animated });
  else list.scrollTo({ y: 0, animated });
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { position: "absolute", left: 0, right: 0, zIndex: 1 },
  statusBar: { position: "absolute", left: 0, right: 0, top: 0, zIndex: 1 },
});
