/*
 * Hands `aria-live` on as it is, since browsers know it themselves.
 */
import type { TextProps } from "react-native";

export function liveText(live: TextProps["aria-live"]): TextProps {
  return { "aria-live": live };
}
