import { useState, type ReactNode } from "react";
import { View, type StyleProp, type ViewStyle } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";
import { steadyNow } from "@/platform/steadyClock";

const FADE_MS = 200;

interface Props {
  /** The deadline that `useLoadGate` gave: content first drawn after it doesn't fade. */
  fade: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Fades content in that arrives after a wait. */
export function Arrive({ fade, style, children }: Props) {
  const [fades] = useState(() => steadyNow() < fade);
  if (fades) {
    return (
      <Animated.View entering={FadeIn.duration(FADE_MS)} style={style}>
        {children}
      </Animated.View>
    );
  }
  return style ? <View style={style}>{children}</View> : children;
}
