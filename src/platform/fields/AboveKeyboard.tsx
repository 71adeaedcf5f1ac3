import type { ReactNode } from "react";
import { KeyboardStickyView } from "react-native-keyboard-controller";

export interface AboveKeyboardProps {
  /** What the content keeps free below itself while the keyboard is down. */
  bottomInset: number;
  children: ReactNode;
}

/** Carries what stands at the bottom of the screen up and down with the keyboard. */
export function AboveKeyboard({ bottomInset, children }: AboveKeyboardProps) {
  return <KeyboardStickyView offset={{ opened: bottomInset }}>{children}</KeyboardStickyView>;
}
