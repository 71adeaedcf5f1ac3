/*
 * Keeps the state of a panel that slides: `progress` runs between 0 and 1 for the animation,
 * `open` follows the user's choice at once, and `mounted` says whether the panel still has to be
 * drawn. Closing therefore clears `open` first and `mounted` last.
 */
import { useState } from "react";
import { Keyboard } from "react-native";
import { Easing, useSharedValue, withTiming } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { selectionAsync } from "@/ui/haptics";

const OPENING = { duration: 280, easing: Easing.bezier(0.2, 0.9, 0.3, 1) };
const CLOSING = { duration: 200, easing: Easing.in(Easing.quad) };

/** Opens and closes the attach panel, which stays in place until it has slid away. */
export function useAttachPanel() {
  const progress = useSharedValue(0);
  const [open, setOpen] = useState(false);
  const [mounted, setMounted] = useState(false);

  const show = () => {
    Keyboard.dismiss();
    setOpen(true);
    setMounted(true);
    progress.set(withTiming(1, OPENING));
  };
  const unmount = () => setMounted(false);
  const close = () => {
    if (!open) return;
    setOpen(false);
    // The callback runs on the UI thread, while React's state may only be set from its own, hence
    // the scheduling.
    progress.set(
      withTiming(0, CLOSING, (finished) => {
        // Opened again meanwhile, it stays.
        if (finished) scheduleOnRN(unmount);
      }),
    );
  };
  const toggle = () => {
    selectionAsync().catch(() => {});
    if (open) close();
    else show();
  };
  return { progress, open, mounted, close, toggle };
}
