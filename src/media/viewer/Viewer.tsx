/*
 * Holds which page shows, whether a picture is enlarged and how high the footer is, and hands
 * these to the pager, the pages and the bar. The pager reports a turned page through `setCurrent`,
 * and the number comes back to it as `current`, which also decides which film plays and what the
 * bar and footer are about. An enlarged picture reports through `setZoomed`, and that stops the
 * pager's swipes until it is back at its own size.
 */
import { useState, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useWindowSize } from "@/platform/windowSize";
import { Pager } from "./Pager";
import { VideoPage } from "./VideoPage";
import type { ViewerItem } from "./ViewerItem";
import { ViewerBar } from "./ViewerBar";
import { ZoomPage } from "./ZoomPage";

export interface ViewerProps {
  images: readonly ViewerItem[];
  /** The page to open. */
  index: number;
  /** The user closes the viewer. */
  onClose: () => void;
  /** What stands below a page, if anything. */
  footer?: (index: number) => ReactNode;
}

/** The viewer's pages on their dark ground, with what stands above and below them. */
export function Viewer({ images, index, onClose, footer }: ViewerProps) {
  const { width, height } = useWindowSize();
  const insets = useSafeAreaInsets();
  // `index` counts only at mount. A later change of the prop doesn't turn the page.
  const [current, setCurrent] = useState(index);
  const [zoomed, setZoomed] = useState(false);
  // Zero until the footer has been laid out, so a film first gets the full height and shrinks once
  // the footer is measured.
  const [footerHeight, setFooterHeight] = useState(0);
  // 1 is fully black. A picture being swiped away lowers it, to 0.5 after 200 points and never
  // below 0.3. As a shared value it changes without rendering the pages again.
  const ground = useSharedValue(1);
  const groundStyle = useAnimatedStyle(() => ({ opacity: ground.get() }));

  // Undefined when the list is empty or has become shorter than `current`; the bar copes with
  // that.
  const shown = images[current];
  const below = footer?.(current);
  // Films make room for the footer: a window 800 high with a footer of 90 leaves them 710.
  // Pictures keep the whole window, and the footer lies over them.
  const filmHeight = below ? height - footerHeight : height;
  return (
    <GestureHandlerRootView style={styles.fill}>
      <Animated.View style={[styles.ground, groundStyle]} />
      <Pager
        pages={images.map(({ id }) => id)}
        current={current}
        onPage={setCurrent}
        width={width}
        height={height}
        swipes={!zoomed}
      >
        {(page) => {
          const item = images[page];
          if (!item) return null;
          if (item.kind === "video")
            return <VideoPage item={item} width={width} height={filmHeight} current={page === current} />;
          const size = { width, height };
          return <ZoomPage item={item} {...size} ground={ground} onZoomed={setZoomed} onClose={onClose} />;
        }}
      </Pager>
      <ViewerBar item={shown} current={current} count={images.length} onClose={onClose} />
      {below ? (
        <View
          onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
          style={[
            styles.footer,
            {
              paddingBottom: insets.bottom + 12,
              paddingLeft: insets.left + 16,
              paddingRight: insets.right + 16,
            },
          ]}
        >
          {below}
        </View>
      ) : null}
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: "#000000" },
  footer: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    pointerEvents: "box-none",
    paddingTop: 12,
    backgroundColor: "rgba(0,0,0,0.55)",
  },
});
