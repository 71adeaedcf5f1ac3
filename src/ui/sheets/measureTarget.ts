import type { View } from "react-native";
import { ImpactFeedbackStyle, impactAsync } from "@/ui/haptics";
import type { Frame } from "./menuPlacement";

/** What a context menu is opened for. Callers may add fields of their own. */
export interface MenuTarget {
  /** The element's frame in window coordinates. */
  rect: Frame;
  /** The quick reactions to offer, and the one that the user has chosen already. */
  reactions?: { options: readonly string[]; current?: string | null };
  /** False dims the whole screen, the element too. */
  hole?: boolean;
}

/** Finds an element on screen and marks the moment under the finger; the caller then opens the menu. */
export function measureTarget(element: View | null, onMeasured: (target: MenuTarget) => void): void {
  // `measureInWindow` leaves out Android's status bar, under which the window begins.
  element?.measure((_x, _y, width, height, x, y) => {
    impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    onMeasured({ rect: { x, y, width, height } });
  });
}
