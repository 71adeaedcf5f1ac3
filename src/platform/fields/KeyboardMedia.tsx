import type { ComponentType, ReactNode } from "react";
import { requireNativeViewManager } from "expo-modules-core";
import { nativeModule } from "../nativeModule";

export interface KeyboardMediaProps {
  /** Called with the local addresses of pictures that were pasted. Without it they are dropped. */
  onMedia?: (uris: string[]) => void;
  /** A text field. */
  children: ReactNode;
}

interface PasteEvent {
  nativeEvent: { type: string; uris?: string[] };
}

/** What the package `expo-paste-input` registers; a build without it takes no pictures from the keyboard. */
const VIEW = "ExpoPasteInput";

const PasteView: ComponentType<{
  onPaste: (event: PasteEvent) => void;
  children: ReactNode;
}> | null = nativeModule(VIEW) ? requireNativeViewManager(VIEW) : null;

/** Takes the pictures that a keyboard or the clipboard puts into the text field inside it. */
export function KeyboardMedia({ onMedia, children }: KeyboardMediaProps) {
  if (!PasteView) return children;
  const take = ({ nativeEvent: { type, uris } }: PasteEvent) => {
    if (type === "images" && uris) onMedia?.(uris);
  };
  // Also when nobody wants pictures just now: a field that moved in the tree would lose its focus.
  return <PasteView onPaste={take}>{children}</PasteView>;
}
