import type { ReactElement } from "react";
import type { ScrollViewProps } from "react-native";
import { KeyboardChatScrollView } from "react-native-keyboard-controller";

/**
 * What a list of messages or comments scrolls in, so that its end stays above the keyboard, which lies over the app.
 * `bottomInset` is how much of the room below the composer the keyboard covers as well.
 */
export function chatScroll(
  bottomInset: number,
  inverted: boolean,
): ((props: ScrollViewProps) => ReactElement<ScrollViewProps>) | undefined {
  return (props) => <KeyboardChatScrollView {...props} inverted={inverted} offset={bottomInset} />;
}
