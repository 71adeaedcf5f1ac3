import type { AccessibilityActionInfo, ViewProps } from "react-native";

export interface SpokenElement {
  label: string;
  hint: string;
  actions: readonly AccessibilityActionInfo[];
  onAction: (name: string) => void;
}

/** The properties by which screen readers take a view with all that is in it for one thing, with actions of its own. */
export function oneElement({ label, hint, actions, onAction }: SpokenElement): ViewProps {
  return {
    accessible: true,
    accessibilityLabel: label,
    accessibilityHint: hint,
    accessibilityActions: actions,
    onAccessibilityAction: ({ nativeEvent }) => onAction(nativeEvent.actionName),
  };
}

/** For the view that holds everything in it. Android would go through it piece by piece all the same. */
export const insideOneElement: ViewProps = { importantForAccessibility: "no-hide-descendants" };
