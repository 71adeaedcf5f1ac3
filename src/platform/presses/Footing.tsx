import { useRef } from "react";
import { View, type LayoutChangeEvent, type ViewProps } from "react-native";
import { steadyNow } from "../steadyClock";
import { hasMoved } from "./underFinger";

/** One of several things below each other, such as a row: when it moves, what stands on it takes no touch for a moment. */
export function Footing({ onLayout, ...props }: ViewProps) {
  const top = useRef<number>(null);
  const noteTop = (event: LayoutChangeEvent) => {
    const { y } = event.nativeEvent.layout;
    if (top.current !== null && top.current !== y) {
      hasMoved(event.currentTarget, y - top.current, steadyNow());
    }
    top.current = y;
    onLayout?.(event);
  };
  return <View {...props} onLayout={noteTop} />;
}
