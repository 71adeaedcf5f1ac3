import type { View } from "react-native";

/** Tells how far an element stands below the window's top edge; in a layout effect, before it is painted. */
export function measureWindowTop(element: View, tell: (top: number) => void): void {
  element.measureInWindow((_x, y) => tell(y));
}
