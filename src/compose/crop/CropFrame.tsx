/*
 * Shows a picture behind a fixed frame and turns gestures into a crop position. Dragging,
 * pinching, the mouse wheel and the accessibility actions all pass through `movedBy`, which keeps
 * the frame covered, and write to the one `position` that the parent owns. The picture is laid out
 * at the size that just covers the frame; moving and zooming change only its transform.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, View, type AccessibilityActionEvent } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, type SharedValue } from "react-native-reanimated";
import type { Size } from "@/platform/pictures/scaledDown";
import { listenToWheel } from "@/platform/pictures/wheelZoom";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { coverScale, movedBy, type CropPosition } from "./cropMaths";
import type { CropSource } from "./pickForCrop";

interface CropFrameProps {
  source: CropSource;
  frame: Size;
  round: boolean;
  position: SharedValue<CropPosition>;
}

/** The picture behind its frame, moved by a finger and zoomed by two. */
export function CropFrame({ source, frame, round, position }: CropFrameProps) {
  const t = useT(settingsMessages);
  // A worklet, as gestures call it on the UI thread; what it calls there must be one too, as
  // `movedBy` is.
  const moveBy = (movement: Parameters<typeof movedBy>[3]) => {
    "worklet";
    position.set(movedBy(source, frame, position.get(), movement));
  };
  // Both gestures report the change since their last event, so each is added to the current
  // position and they can work at the same time.
  const drag = Gesture.Pan().onChange(({ changeX, changeY }) => moveBy({ dx: changeX, dy: changeY }));
  const pinch = Gesture.Pinch().onChange(({ scaleChange }) => moveBy({ factor: scaleChange }));

  const element = useRef<View>(null);
  // Without a dependency array it listens anew after each render, so the listener never works with
  // an old source or frame.
  useEffect(() =>
    listenToWheel(element.current, (factor) =>
      position.set(movedBy(source, frame, position.get(), { factor })),
    ),
  );

  const scale = coverScale(source, frame);
  // A square of 1000 pixels behind a frame of 328 by 164 gets the scale 0.328 and is laid out at
  // 328 by 328, with 82 points hidden above and below.
  const size = { width: source.width * scale, height: source.height * scale };
  const moved = useAnimatedStyle(() => {
    const { zoom, x, y } = position.get();
    // The offset comes before the zoom, so it stays in points of the frame and isn't multiplied;
    // `clampOffset` and `cropRect` count on that.
    return { transform: [{ translateX: x }, { translateY: y }, { scale: zoom }] };
  });
  // The steps undo each other, as 1.25 × 0.8 = 1, unless a zoom limit cut one of them short.
  const adjust = ({ nativeEvent }: AccessibilityActionEvent) =>
    moveBy({ factor: nativeEvent.actionName === "increment" ? 1.25 : 0.8 });
  return (
    <GestureDetector gesture={Gesture.Simultaneous(drag, pinch)}>
      <View
        ref={element}
        accessible
        accessibilityRole="adjustable"
        aria-label={t.cropLabel}
        accessibilityHint={t.cropA11yHint}
        accessibilityActions={[{ name: "increment" }, { name: "decrement" }]}
        onAccessibilityAction={adjust}
        style={[styles.frame, frame, round && { borderRadius: frame.width / 2 }]}
      >
        <Animated.View style={[size, moved, styles.picture]}>
          <Image source={source.uri} contentFit="fill" style={StyleSheet.absoluteFill} />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  // A browser would begin to drag the picture itself.
  picture: { pointerEvents: "none" },
  frame: {
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    borderRadius: 4,
    backgroundColor: "#111111",
    // An outline lies outside, so that the frame shows exactly what is cut out.
    outlineWidth: StyleSheet.hairlineWidth,
    outlineColor: "rgba(255,255,255,0.6)",
    outlineStyle: "solid",
  },
});
