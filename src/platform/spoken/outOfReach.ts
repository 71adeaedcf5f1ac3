import type { ViewProps } from "react-native";

/** The properties that keep a view and all in it from screen readers, and in a browser from clicks and keys too. */
export function outOfReach(hidden: boolean): ViewProps {
  return {
    importantForAccessibility: hidden ? "no-hide-descendants" : "auto",
    // Android would leave out a view that does nothing else, and move all that is in it whenever that changes: sheets
    // would close and fields lose their focus.
    collapsable: false,
  };
}
