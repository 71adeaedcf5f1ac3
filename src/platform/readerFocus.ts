import { AccessibilityInfo, type View } from "react-native";

/** Moves the screen reader to an element. */
export function focusReader(element: View | null): void {
  if (element) AccessibilityInfo.sendAccessibilityEvent(element, "focus");
}
