import type { ViewProps } from "react-native";
import type { SpokenElement } from "./oneElement";

/** A browser's readers know no actions of a view's own: they get a named part of the page, and its controls. */
export function oneElement({ label }: SpokenElement): ViewProps {
  return { role: "article", "aria-label": label };
}

export const insideOneElement: ViewProps = {};
