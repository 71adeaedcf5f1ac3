import { useState, type ReactNode } from "react";
import { View, type StyleProp, type ViewStyle } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";
import { steadyNow } from "@/platform/steadyClock";

const FADE_MS = 200;

interface Props {
  /** The deadline that `useLoadGate` gave: content first drawn after it doesn't fade. */
  fade: number;
  style?: StyleProp<Omit<ViewStyle, "opacity">>;
  /** The content's own, which lies in a view of its own: the fade ends with a clear one. */
  opacity?: number;
  children: ReactNode;
}

/** Fades content in that arrives after a wait. */
export function Arrive({ fade, style, opacity, children }: Props) {
  const [fades] = useState(() => steadyNow() < fade);
  const content = opacity === undefined ? children : <View style={{ opacity }}>{children}</View>;
  if (fades) {
    return (
      <Animated.View entering={FadeIn.duration(FADE_MS)} style={style}>
        {content}
      </Animated.View>
    );
  }
  return style ? <View style={style}>{content}</View> : content;
}
