/*
 * Catches the paste events that bubble up from the field inside it and hands on the pictures among
 * the pasted files as object URLs.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import { View } from "react-native";
import { addBrowserFile } from "../files/browserFiles";
import type { KeyboardMediaProps } from "./KeyboardMedia";

export function KeyboardMedia({ onMedia, children }: KeyboardMediaProps) {
  const field = useRef<View>(null);
  // Sees the latest `onMedia`, though the listener is added just once.
  const take = useEffectEvent((event: ClipboardEvent) => {
    const files = Array.from(event.clipboardData?.files ?? []);
    const pictures = files.filter(({ type }) => type.startsWith("image/"));
    // Here the browser's own paste goes on, so pasted text still reaches the field.
    if (!onMedia || pictures.length === 0) return;
    event.preventDefault();
    onMedia(pictures.map(addBrowserFile));
  });
  useEffect(() => {
    const element: unknown = field.current;
    if (!(element instanceof HTMLElement)) return;
    const listen = (event: ClipboardEvent) => take(event);
    element.addEventListener("paste", listen);
    return () => element.removeEventListener("paste", listen);
  }, []);
  return <View ref={field}>{children}</View>;
}
