/*
 * Draws its children where they stand and leaves `bottomInset` unused.
 */
import type { AboveKeyboardProps } from "./AboveKeyboard";

export function AboveKeyboard({ children }: AboveKeyboardProps) {
  return <>{children}</>;
}
