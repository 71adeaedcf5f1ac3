import type { TextProps } from "react-native";

/** Makes a stretch of text a link to a web page, which `open` shows. */
export function textLink(_url: string, open: () => void): TextProps {
  return { accessibilityRole: "link", onPress: open };
}
