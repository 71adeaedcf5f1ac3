import type { ReactNode } from "react";
import { KeyboardProvider } from "react-native-keyboard-controller";

/** Follows the software keyboard for every screen inside it. */
export function KeyboardRoot({ children }: { children: ReactNode }) {
  return <KeyboardProvider>{children}</KeyboardProvider>;
}
