import type { GestureResponderEvent } from "react-native";
import { steadyNow } from "@/platform/steadyClock";

/** Where on the screen a touch is, and when. */
export function touchOf({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  return { x: pageX, y: pageY, at: steadyNow() };
}
