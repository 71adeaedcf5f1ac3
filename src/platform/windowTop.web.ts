import type { View } from "react-native";

/** react-native-web's own measuring answers a turn later, when the element has already been seen to jump. */
export function measureWindowTop(element: View, tell: (top: number) => void): void {
  if (element instanceof HTMLElement) tell(element.getBoundingClientRect().top);
}
