import { useEffect, useRef } from "react";
import type { ScrollView } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useKeyboardHeight } from "@/platform/fields/keyboardHeight";
import { scrollAboveKeyboard, type Extent } from "./keyboardScroll";

interface Options {
  /** What is being filled in, by its place in the card. */
  block: Extent | null;
  /** Where the card lies in what is scrolled. */
  blockOffset: number;
  viewportHeight: number;
  /** The mail has been sent, and the card tells of it from its top. */
  sent: boolean;
}

/** Scrolls so that the keyboard never covers what is being filled in. The scroll view takes the answer as its `ref`. */
export function useScrollAboveKeyboard({ block, blockOffset, viewportHeight, sent }: Options) {
  const keyboardHeight = useKeyboardHeight();
  const topInset = useSafeAreaInsets().top;
  const scroll = useRef<ScrollView>(null);
  const keyboardWasOpen = useRef(false);
  const top = block && block.top + blockOffset;
  const bottom = block && block.bottom + blockOffset;

  useEffect(() => {
    const wasOpen = keyboardWasOpen.current;
    keyboardWasOpen.current = keyboardHeight > 0;
    if (keyboardHeight === 0) {
      if (wasOpen) scroll.current?.scrollTo({ y: 0 });
      return;
    }
    if (top === null || bottom === null) return;
    const y = scrollAboveKeyboard({
      block: { top, bottom },
      viewportHeight,
      keyboardHeight,
      topInset,
    });
    if (y > 0) scroll.current?.scrollTo({ y });
  }, [keyboardHeight, viewportHeight, top, bottom, topInset]);

  useEffect(() => {
    if (sent) scroll.current?.scrollTo({ y: 0, animated: false });
  }, [sent]);

  return scroll;
}
