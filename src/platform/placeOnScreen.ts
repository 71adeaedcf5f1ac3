import type { View } from "react-native";

export interface PlaceOnScreen {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** One of the phone's views or of a browser's elements. */
export interface OnScreen {
  getBoundingClientRect(): PlaceOnScreen;
  /** The phone's views alone have it. */
  measure?: View["measure"];
}

/** Tells at once where an element is, counted as touches are; also inside a list that runs from the bottom up. */
export function placeOnScreen(element: OnScreen | null, tell: (place: PlaceOnScreen) => void): void {
  // All else that measures leaves out Android's status bar, under which the window begins.
  element?.measure?.((_x, _y, width, height, x, y) => tell({ x, y, width, height }));
}
