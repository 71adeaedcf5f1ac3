import { useEffect, useEffectEvent, useRef } from "react";
import { Gesture } from "react-native-gesture-handler";
import { useSharedValue, withSpring, withTiming, type SharedValue } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useLatest } from "@/ui/useLatest";
import { closes, DOUBLE_TAP_ZOOM, groundWhile, isAtRest, keptInPage, pinched } from "./viewing";

// Without a mass it has the library's own, 4, and swings long after the fingers have left.
const SPRING = { damping: 24, stiffness: 240, mass: 1 };
const ZOOM_IN = { duration: 200 };
const GROUND_BACK = { duration: 150 };
/** How far a finger goes before it counts as a swipe, down or to the side. */
const SWIPE = 12;

interface PictureGestures {
  width: number;
  height: number;
  zoomed: boolean;
  onZoomed: (zoomed: boolean) => void;
  onClose: () => void;
  /** How dark the viewer's ground is. */
  ground: SharedValue<number>;
}

/** Enlarges a picture under two fingers or a double tap, moves it, and swipes it away while it has its own size. */
export function usePictureGestures({ width, height, zoomed, onZoomed, onClose, ground }: PictureGestures) {
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  /** As the last gesture left it. */
  const savedScale = useSharedValue(1);
  const settle = useLatest(onZoomed);
  const close = useLatest(onClose);

  const rest = () => {
    "worklet";
    scale.set(withSpring(1, SPRING));
    x.set(withSpring(0, SPRING));
    y.set(withSpring(0, SPRING));
    savedScale.set(1);
    scheduleOnRN(settle, false);
  };
  const stayInPage = () => {
    "worklet";
    x.set(keptInPage(x.get(), width, savedScale.get()));
    y.set(keptInPage(y.get(), height, savedScale.get()));
  };
  const keep = (reached: number) => {
    "worklet";
    savedScale.set(reached);
    // Made smaller, a picture that was moved to the side would leave the page half empty.
    stayInPage();
    scheduleOnRN(settle, true);
  };

  const pinch = Gesture.Pinch()
    .onUpdate((event) => {
      scale.set(pinched(savedScale.get(), event.scale));
    })
    .onEnd(() => {
      if (isAtRest(scale.get())) rest();
      else keep(scale.get());
    });

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd((_, recognised) => {
      if (!recognised) return;
      if (savedScale.get() > 1) {
        rest();
        return;
      }
      scale.set(withTiming(DOUBLE_TAP_ZOOM, ZOOM_IN));
      keep(DOUBLE_TAP_ZOOM);
    });

  const move = Gesture.Pan()
    .enabled(zoomed)
    .averageTouches(true)
    .onChange(({ changeX, changeY }) => {
      // Two fingers have put the picture back to its own size, and one of them is still there.
      if (savedScale.get() === 1) return;
      x.set(x.get() + changeX);
      y.set(y.get() + changeY);
    })
    .onEnd(() => {
      if (savedScale.get() > 1) stayInPage();
    });

  const swipeAway = Gesture.Pan()
    .enabled(!zoomed)
    // A second finger begins to enlarge.
    .maxPointers(1)
    .activeOffsetY([-SWIPE, SWIPE])
    .failOffsetX([-SWIPE, SWIPE])
    .onUpdate(({ translationY }) => {
      y.set(translationY);
      ground.set(groundWhile(translationY));
    })
    .onEnd(({ translationY, velocityY }) => {
      if (closes(translationY, velocityY)) {
        scheduleOnRN(close);
        return;
      }
      y.set(withSpring(0, SPRING));
      ground.set(withTiming(1, GROUND_BACK));
    });

  // The page turned with the phone: what was in sight isn't any more.
  const turned = useEffectEvent(() => {
    if (savedScale.get() === 1) return;
    for (const value of [scale, savedScale]) value.set(1);
    for (const value of [x, y]) value.set(0);
    onZoomed(false);
  });
  const size = useRef({ width, height });
  useEffect(() => {
    if (size.current.width === width && size.current.height === height) return;
    size.current = { width, height };
    turned();
  }, [width, height]);

  /** As two fingers would, at once. */
  const zoomBy = (factor: number) => {
    const reached = pinched(savedScale.get(), factor);
    scale.set(reached);
    if (isAtRest(reached)) rest();
    else keep(reached);
  };

  const gesture = Gesture.Race(doubleTap, Gesture.Simultaneous(pinch, move, swipeAway));
  return { gesture, scale, x, y, zoomBy };
}
