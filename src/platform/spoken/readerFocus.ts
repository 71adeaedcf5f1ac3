import { AccessibilityInfo, type HostInstance } from "react-native";

/** Moves the screen reader to an element. */
export function focusReader(element: HostInstance | null): void {
  if (element) AccessibilityInfo.sendAccessibilityEvent(element, "focus");
}
