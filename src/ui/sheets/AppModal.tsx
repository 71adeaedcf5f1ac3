import { Modal, type ModalProps } from "@/platform/Modal";
import { useCoversBulb } from "@/ui/bulb/registry";
import { Toast } from "@/ui/toast";

/** Every surface above the whole app; the feedback bulb steps aside for it. */
export function AppModal({ children, toastAtTop, ...props }: ModalProps & { toastAtTop?: boolean }) {
  useCoversBulb(props.visible ?? true);
  return (
    <Modal {...props}>
      {children}
      <Toast atTop={toastAtTop} />
    </Modal>
  );
}
