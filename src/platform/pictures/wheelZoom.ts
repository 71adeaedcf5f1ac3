import type { View } from "react-native";

/**
 * Listens to a mouse's wheel over an element, which a phone doesn't have: `zoom` is told by how much to enlarge.
 * Returns the way to stop.
 */
export function listenToWheel(_element: View | null, _zoom: (factor: number) => void): () => void {
  return () => {};
}
