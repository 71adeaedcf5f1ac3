import type { OnScreen, PlaceOnScreen } from "./placeOnScreen";

/** react-native-web's own measuring knows nothing of elements that are turned or moved. */
export function placeOnScreen(element: OnScreen | null, tell: (place: PlaceOnScreen) => void): void {
  if (!element) return;
  const { x, y, width, height } = element.getBoundingClientRect();
  tell({ x, y, width, height });
}
