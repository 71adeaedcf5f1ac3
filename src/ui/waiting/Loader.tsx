import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { steadyNow } from "@/platform/steadyClock";
import { useWindowSize } from "@/platform/windowSize";
import { measureWindowTop } from "@/platform/windowTop";
import { dockSpace } from "@/ui/dockSpace";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import {
  LOADER_AFTER_MS,
  loaderHandingOver,
  noteArrived,
  noteLoaderGone,
  noteLoaderShown,
  waitStartedAt,
} from "./loadClock";
import { RING, Spinner } from "./Spinner";

const FADE_IN_MS = 300;
/** A loader that begins below this share of the window's height isn't moved to the middle of what is left. */
const FILL_ABOVE = 0.75;

interface Props {
  /** What is loading, for screen readers. */
  label?: string;
  /** Stands below content that is already shown, and so doesn't wait before it shows. */
  late?: boolean;
  /** Stands in the middle of the free room between its top and the dock. */
  fill?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Holds the place of what is loading; its ring shows when the wait has lasted long enough to be told of. */
export function Loader({ label, late = false, fill = true, style }: Props) {
  const theme = useTheme();
  const t = useT(commonMessages);
  const state = useLoaderState(late);
  const { row, height, measure } = useFreeHeight(fill);
  const place = [styles.row, { minHeight: height }, style];

  if (state === "hidden") {
    return (
      <View ref={row} onLayout={measure} style={place}>
        <View style={styles.ring} />
      </View>
    );
  }
  return (
    <View
      ref={row}
      onLayout={measure}
      style={place}
      accessible
      accessibilityRole="progressbar"
      aria-label={label ?? t.loading}
      aria-live="polite"
    >
      <Animated.View entering={state === "coming" ? FadeIn.duration(FADE_IN_MS) : undefined}>
        <Spinner track={theme.border} arc={theme.text} />
      </Animated.View>
    </View>
  );
}

/** `coming`: the ring fades in; `there`: it takes over from another loader and is simply drawn. */
type LoaderState = "hidden" | "coming" | "there";

function useLoaderState(late: boolean): LoaderState {
  const [startedAt] = useState(() => waitStartedAt());
  const [state, setState] = useState<LoaderState>(() => {
    if (late) return "coming";
    return loaderHandingOver() || steadyNow() - startedAt >= LOADER_AFTER_MS ? "there" : "hidden";
  });
  const shown = state !== "hidden";

  useEffect(() => {
    // Below content, one stands for no wait that another screen could take over.
    if (late) return;
    if (shown) {
      noteLoaderShown();
      return () => noteLoaderGone();
    }
    const timer = setTimeout(
      () => setState("coming"),
      Math.max(0, startedAt + LOADER_AFTER_MS - steadyNow()),
    );
    return () => clearTimeout(timer);
  }, [late, shown, startedAt]);

  useEffect(() => () => noteArrived(), []);

  return state;
}

function useFreeHeight(fill: boolean) {
  const row = useRef<View>(null);
  const [height, setHeight] = useState<number>();
  const windowHeight = useWindowSize().height;
  const dock = dockSpace(useSafeAreaInsets().bottom);

  const measure = () => {
    if (!fill || !row.current) return;
    measureWindowTop(row.current, (top) => {
      const free = windowHeight - top - dock;
      setHeight(top < FILL_ABOVE * windowHeight && free > 0 ? free : undefined);
    });
  };
  // Before the first painting, so that a ring which is there from the start doesn't jump to its place.
  useLayoutEffect(measure, [fill, windowHeight, dock]);

  return { row, height, measure };
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", justifyContent: "center", alignItems: "center", paddingVertical: 48 },
  ring: { width: RING, height: RING },
});
