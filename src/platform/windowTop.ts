import type { View } from "react-native";

/** Tells how far an element stands below the window's top edge; in a layout effect, before it is painted. */
export function measureWindowTop(element: View, tell: (top: number) => void): void {
  // Not by `measureInWindow`: under Android's status bar, where the app begins, that counts from the bar's lower edge.
  element.measure((_x, _y, _width, _height, _left, top) => tell(top));
}
