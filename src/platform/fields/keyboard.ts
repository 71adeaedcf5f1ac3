import { useReanimatedKeyboardAnimation } from "react-native-keyboard-controller";
import type { SharedValue } from "react-native-reanimated";

/** The height of the on-screen keyboard as a negative number, 0 while it is down; it moves as the keyboard moves. */
export function useKeyboardLift(): SharedValue<number> {
  return useReanimatedKeyboardAnimation().height;
}
