import { Modal as PlatformModal, type ModalProps as PlatformModalProps } from "react-native";

export type ModalProps = Omit<PlatformModalProps, "onRequestClose" | "onShow"> & {
  /** The back key, or Escape in a browser, asks for the surface to go; the owner decides. */
  onRequestClose?: () => void;
  onShow?: () => void;
};

/** A surface above the whole app. */
export function Modal(props: ModalProps) {
  return <PlatformModal {...props} />;
}
