/*
 * Gives components two ready-made alerts with localised shared texts: a question with a cancel
 * button, and a notice of failure.
 */
import { showAlert } from "@/platform/alert";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";

interface Confirm {
  /** Asks before something is done. */
  confirm: (
    title: string,
    message: string,
    confirmText: string,
    onConfirm: () => void,
    destructive?: boolean,
  ) => void;
  /** Tells that something failed, most likely for want of a connection. */
  sayFailed: (title: string) => void;
}

export function useConfirm(): Confirm {
  const t = useT(commonMessages);
  return {
    // Only the second button carries `onConfirm`, so cancelling runs nothing. Callers whose action
    // is harmless must pass false, or the button is styled as destructive.
    confirm: (title, message, confirmText, onConfirm, destructive = true) =>
      showAlert(title, message, [
        { text: t.cancelAccent, style: "cancel" },
        { text: confirmText, style: destructive ? "destructive" : "default", onPress: onConfirm },
      ]),
    sayFailed: (title) => showAlert(title, t.checkConnection),
  };
}
