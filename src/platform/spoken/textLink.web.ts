import type { GestureResponderEvent, TextProps } from "react-native";

/** A real link, which has the keyboard's focus in its turn and can be copied. */
export function textLink(url: string, open: () => void): TextProps {
  const link = {
    role: "link",
    href: url,
    onPress: (event: GestureResponderEvent) => {
      event.preventDefault();
      open();
    },
  } as const;
  return link;
}
