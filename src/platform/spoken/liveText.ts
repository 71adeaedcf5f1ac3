import type { TextProps } from "react-native";

/** Has screen readers read a text again when it changes. React Native's own text drops `aria-live`, unlike its views. */
export function liveText(live: TextProps["aria-live"]): TextProps {
  return live ? { accessibilityLiveRegion: live === "off" ? "none" : live } : {};
}
