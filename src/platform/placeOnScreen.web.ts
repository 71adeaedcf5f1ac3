import type { View } from "react-native";
import type { PlaceOnScreen } from "./placeOnScreen";

/** react-native-web's own measuring knows nothing of elements that are turned or moved. */
export function placeOnScreen(element: View | null, tell: (place: PlaceOnScreen) => void): void {
  if (!(element instanceof HTMLElement)) return;
  const { x, y, width, height } = element.getBoundingClientRect();
  tell({ x, y, width, height });
}
