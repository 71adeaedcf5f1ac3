import { AccessibilityInfo } from "react-native";

/** Has the screen reader say a text, whatever it is reading now. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibility(text);
}
