/*
 * Shows the viewer in a transparent modal that fades in and out, and steers what goes with it: the
 * system bars, the screen's freedom to turn, and the word to the parent when the viewer has gone.
 * All of it follows `visible`. When that falls, the effect leaves the parent's callback with
 * useAfterDismiss, whose own handler the modal calls on dismissal.
 */
import { useEffect, useRef } from "react";
import { letScreenTurn } from "@/platform/orientation";
import { SystemBars } from "@/platform/SystemBars";
import { useClosesWithPage } from "@/ui/floating/useClosesWithPage";
import { AppModal } from "@/ui/sheets/AppModal";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import { useLatest } from "@/ui/useLatest";
import { Viewer, type ViewerProps } from "./Viewer";

interface LightboxProps extends ViewerProps {
  visible?: boolean;
  /** The viewer has gone, after `visible` became false. */
  onDismiss?: () => void;
}

/** Pictures and films full screen, a page each. */
export function Lightbox({ visible = true, onDismiss, ...viewer }: LightboxProps) {
  const { after, onDismiss: gone } = useAfterDismiss();
  const tellGone = useLatest(() => onDismiss?.());
  useClosesWithPage(visible, viewer.onClose);
  const wasVisible = useRef(false);
  useEffect(() => {
    // Only a change from shown to hidden counts, so a lightbox that mounts hidden reports nothing.
    if (wasVisible.current && !visible) after(tellGone);
    wasVisible.current = visible;
    // What letScreenTurn returns is the effect's cleanup: it runs when `visible` falls, and also
    // when the lightbox unmounts while open.
    return visible ? letScreenTurn() : undefined;
  }, [visible, after, tellGone]);
  return (
    <>
      {visible && <SystemBars onDark withoutStatus />}
      <AppModal
        visible={visible}
        transparent
        animationType="fade"
        statusBarTranslucent
        navigationBarTranslucent
        onRequestClose={viewer.onClose}
        onDismiss={gone}
      >
        <Viewer {...viewer} />
      </AppModal>
    </>
  );
}
