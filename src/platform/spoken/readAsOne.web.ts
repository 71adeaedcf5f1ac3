import type { KeyboardEvent, MouseEvent } from "react";
import type { TextProps, ViewProps } from "react-native";
import type { ReadAsOne } from "./readAsOne";

/** In a browser the whole has the keyboard's focus: the Enter key, or a mouse's other button, opens the menu. */
export function readAsOne({ label, actions }: ReadAsOne): { box: ViewProps; text: TextProps } {
  const openMenu = () => actions[0]?.run();
  const box = {
    role: "group" as const,
    "aria-label": label,
    tabIndex: 0 as const,
    onKeyDown: (event: KeyboardEvent) => {
      // A link inside has the key for itself.
      if (event.key !== "Enter" || event.target !== event.currentTarget) return;
      event.preventDefault();
      openMenu();
    },
    onContextMenu: (event: MouseEvent) => {
      event.preventDefault();
      openMenu();
    },
  };
  return { box, text: {} };
}
