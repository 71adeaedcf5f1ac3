import { useKeyboardState } from "react-native-keyboard-controller";

/** How much of the screen the open keyboard covers; 0 when it is closed. */
export function useKeyboardHeight(): number {
  return useKeyboardState((keyboard) => (keyboard.isVisible ? keyboard.height : 0));
}
