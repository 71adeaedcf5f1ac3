import { useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { GestureDetector } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, type SharedValue } from "react-native-reanimated";
import { listenToWheel } from "@/platform/pictures/wheelZoom";
import { postMessages } from "@/posts/postMessages";
import { mediaUrl } from "@/ui/mediaUrl";
import { useT } from "@/ui/text/localisation";
import type { ViewerItem } from "./ViewerItem";
import { usePictureGestures } from "./usePictureGestures";

interface ZoomPageProps {
  item: ViewerItem;
  width: number;
  height: number;
  ground: SharedValue<number>;
  /** While a picture is enlarged, sideways drags move it and not the pages. */
  onZoomed: (zoomed: boolean) => void;
  onClose: () => void;
}

/** One picture of the viewer, over the whole window. */
export function ZoomPage({ item, width, height, ground, onZoomed, onClose }: ZoomPageProps) {
  const t = useT(postMessages);
  const [zoomed, setZoomed] = useState(false);
  const settle = (now: boolean) => {
    setZoomed(now);
    onZoomed(now);
  };
  const { gesture, scale, x, y, zoomBy } = usePictureGestures({
    width,
    height,
    zoomed,
    onZoomed: settle,
    onClose,
    ground,
  });
  const moved = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));

  const page = useRef<View>(null);
  const turned = useEffectEvent(zoomBy);
  useEffect(() => listenToWheel(page.current, (factor) => turned(factor)), []);

  const { url, renditions } = item;
  return (
    <GestureDetector gesture={gesture} touchAction={zoomed ? "none" : "pan-x"}>
      <View
        ref={page}
        collapsable={false}
        accessible
        accessibilityRole="image"
        aria-label={t.image}
        style={{ width, height }}
      >
        <Animated.View style={[styles.picture, moved]}>
          <Image
            source={mediaUrl(renditions?.display || url)}
            // The grid has shown this one: it is there at once.
            placeholder={mediaUrl(renditions?.grid)}
            placeholderContentFit="contain"
            style={styles.picture}
            contentFit="contain"
            cachePolicy="memory-disk"
          />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  // The page takes the touches: a browser would drag the picture itself out of it.
  picture: { flex: 1, pointerEvents: "none" },
});
