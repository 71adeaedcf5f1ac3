import type { ReactElement, ReactNode } from "react";
import type { StyleProp, TextStyle } from "react-native";

declare module "react-native" {
  /** An element of the page with a style of the toolkit's. Only a browser has it. */
  export function unstable_createElement(
    tag: string,
    props: { style?: StyleProp<TextStyle>; children?: ReactNode },
  ): ReactElement;
}
