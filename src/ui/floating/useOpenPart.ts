import { useEffect, useEffectEvent, useRef, type RefObject } from "react";
import type { View } from "react-native";
import { onBackKey } from "@/platform/backKey";
import { closeAtTouchElsewhere } from "./layer";

/**
 * For what opens among the page's own content, such as suggestions: the back key and a touch elsewhere close it. Gives
 * the reference for its view.
 */
export function useOpenPart(open: boolean, onClose: () => void): RefObject<View | null> {
  const view = useRef<View>(null);
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (!open) return;
    const leaveTouches = closeAtTouchElsewhere({
      holds: (touched) => view.current?.contains(touched) ?? false,
      onClose: () => close(),
    });
    const leaveKey = onBackKey(() => {
      close();
      return true;
    });
    return () => {
      leaveTouches();
      leaveKey();
    };
  }, [open]);
  return view;
}
