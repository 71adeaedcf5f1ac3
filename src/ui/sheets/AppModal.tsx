import { Modal, type ModalProps } from "@/platform/Modal";
import { useCoversBulb } from "@/ui/bulb/registry";

/** Every surface above the whole app; the feedback bulb steps aside for it. */
export function AppModal(props: ModalProps) {
  useCoversBulb(props.visible ?? true);
  return <Modal {...props} />;
}
