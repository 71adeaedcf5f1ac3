/*
 * Wraps the toolkit's pressable to note when its view is attached, then hands the view to the
 * caller's ref.
 */
import { useCallback, type Ref } from "react";
import {
  Pressable as PhonePressable,
  type PressableProps as PlatformPressableProps,
  type View,
} from "react-native";
import { handOver } from "./handOver";
import { hasCome } from "./presses/underFinger";
import { steadyNow } from "./steadyClock";

export type PressableProps = PlatformPressableProps & { ref?: Ref<View> };

export function Pressable({ ref, ...props }: PressableProps) {
  // Stable while ref is: a new callback each render would attach again and renew the time.
  const come = useCallback(
    (view: View | null) => {
      if (view) hasCome(view, steadyNow());
      return handOver(ref, view);
    },
    [ref],
  );
  return <PhonePressable {...props} ref={come} />;
}
