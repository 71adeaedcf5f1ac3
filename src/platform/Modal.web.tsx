import {
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  type KeyboardEvent,
  type SyntheticEvent,
} from "react";
import { VirtualizedList } from "react-native";
import { createPortal } from "react-dom";
import { raiseAlert } from "./alert";
import { openDialog } from "./pages/browserDialog";
import type { ModalProps } from "./Modal";

export function Modal({ visible = true, onDismiss, ...props }: ModalProps) {
  const dismissed = useEffectEvent(() => onDismiss?.());
  const wasVisible = useRef(false);
  useEffect(() => {
    if (wasVisible.current && !visible) dismissed();
    wasVisible.current = visible === true;
  }, [visible]);
  if (!visible) return null;
  const dialog = <Dialog {...props} />;
  // A list that stands in another one doesn't scroll by itself. A dialog that a row has opened isn't in the row's list.
  const ListAround = VirtualizedList.contextType;
  return createPortal(ListAround ? <ListAround value={null}>{dialog}</ListAround> : dialog, document.body);
}

/** The browser itself keeps focus, clicks and readers inside an open dialog, and returns the focus when it closes. */
function Dialog({
  children,
  transparent,
  animationType = "none",
  backdropColor,
  onRequestClose,
  onShow,
  ...props
}: ModalProps) {
  const dialog = useRef<HTMLDialogElement>(null);
  const [open, setOpen] = useState(false);
  const opened = useEffectEvent((element: HTMLDialogElement) => {
    openDialog(element);
    raiseAlert();
    if (animationType && animationType !== "none") arrive(element, animationType);
    // The content comes after the dialog: a field that wants the focus can't have it in a closed one.
    setOpen(true);
    onShow?.();
  });
  useLayoutEffect(() => {
    const element = dialog.current;
    if (!element) return;
    opened(element);
    return () => element.close();
  }, []);

  const keyPressed = (event: KeyboardEvent) => {
    event.stopPropagation();
    if (event.key !== "Escape" || event.defaultPrevented) return;
    event.preventDefault();
    onRequestClose?.();
  };
  return (
    <>
      <style href="kavro-modal" precedence="default">
        {"dialog.kavro-modal::backdrop { display: none }"}
      </style>
      <dialog
        ref={dialog}
        className="kavro-modal"
        aria-label={props["aria-label"] ?? props.accessibilityLabel}
        tabIndex={-1}
        style={{
          ...FILLS_WINDOW,
          background: transparent ? "transparent" : String(backdropColor ?? "white"),
        }}
        onKeyDown={keyPressed}
        onCancel={(event) => {
          event.preventDefault();
          onRequestClose?.();
        }}
        onClick={staysInside}
      >
        {open && children}
      </dialog>
    </>
  );
}

/** A press in the dialog is none on the control that the dialog belongs to. */
function staysInside(event: SyntheticEvent): void {
  event.stopPropagation();
}

function arrive(element: HTMLElement, by: "fade" | "slide"): void {
  if (matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  const from = by === "fade" ? { opacity: 0 } : { transform: "translateY(100%)" };
  element.animate([from, {}], { duration: 250, easing: "cubic-bezier(0.215, 0.61, 0.355, 1)" });
}

const FILLS_WINDOW = {
  position: "fixed",
  inset: 0,
  boxSizing: "border-box",
  display: "flex",
  flexDirection: "column",
  width: "100%",
  height: "100%",
  maxWidth: "none",
  maxHeight: "none",
  margin: 0,
  padding: 0,
  border: 0,
  outline: "none",
  overflow: "hidden",
} as const;
