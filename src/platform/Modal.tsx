import { Modal as PlatformModal, type ModalProps as PlatformModalProps } from "react-native";
import { raiseAlert } from "./alert";

export type ModalProps = Omit<PlatformModalProps, "onRequestClose" | "onShow"> & {
  /** The back key, or Escape in a browser, asks for the surface to go; the owner decides. */
  onRequestClose?: () => void;
  onShow?: () => void;
};

/** A surface above the whole app. */
export function Modal({ onShow, ...props }: ModalProps) {
  const shown = () => {
    raiseAlert();
    onShow?.();
  };
  return <PlatformModal {...props} onShow={shown} />;
}
