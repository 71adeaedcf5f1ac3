import { Alert } from "react-native";
import { alertsAreHushed } from "./alertHush";

export interface AlertButton {
  text: string;
  style?: "default" | "cancel" | "destructive";
  onPress?: () => void;
}

/**
 * The system's own dialog. Without buttons it has the one that the phone gives every alert. The back key, or a press
 * beside the dialog, answers as the cancel button does, or as the only one.
 */
export function showAlert(title: string, message?: string, buttons?: AlertButton[]): void {
  if (alertsAreHushed()) return;
  const onDismiss = () => {
    const answer =
      buttons?.find((button) => button.style === "cancel") ??
      (buttons?.length === 1 ? buttons[0] : undefined);
    answer?.onPress?.();
  };
  Alert.alert(title, message, buttons, { cancelable: true, onDismiss });
}
