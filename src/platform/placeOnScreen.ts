import type { View } from "react-native";

export interface PlaceOnScreen {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Tells where an element is in the window, also inside a list that runs from the bottom up. */
export function placeOnScreen(element: View | null, tell: (place: PlaceOnScreen) => void): void {
  // `measureInWindow` leaves out Android's status bar, under which the window begins.
  element?.measure((_x, _y, width, height, x, y) => tell({ x, y, width, height }));
}
