import type { LayoutChangeEvent } from "react-native";

/** Space kept between what is being filled in and the keyboard. */
const KEYBOARD_GAP = 12;
/** Space above and below the screen's content. */
export const SCREEN_PAD = 16;

/** Where something lies: its upper and lower edge, in its parent. */
export interface Extent {
  top: number;
  bottom: number;
}

export function extentOf({ nativeEvent: { layout } }: LayoutChangeEvent): Extent {
  return { top: layout.y, bottom: layout.y + layout.height };
}

interface Place {
  /** The fields with their buttons, in the scrolled content. */
  block: Extent;
  viewportHeight: number;
  keyboardHeight: number;
  topInset: number;
}

/** How far to scroll so that the block ends above the keyboard, without its beginning leaving the screen. */
export function scrollAboveKeyboard({ block, viewportHeight, keyboardHeight, topInset }: Place): number {
  const toShowEnd = block.bottom + KEYBOARD_GAP - (viewportHeight - keyboardHeight);
  const toKeepStart = block.top - topInset - SCREEN_PAD;
  return Math.max(0, Math.min(toShowEnd, toKeepStart));
}
