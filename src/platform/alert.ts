import { Alert } from "react-native";
import { alertsAreHushed } from "./alertHush";
import { UNSEEN_MS } from "./presses/underFinger";
import { steadyNow } from "./steadyClock";

export interface AlertButton {
  text: string;
  style?: "default" | "cancel" | "destructive";
  onPress?: () => void;
}

/**
 * The system's own dialog. The back key, or a press beside the dialog, answers as the cancel button does, or as the only
 * one.
 */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = [{ text: "OK" }]): void {
  if (alertsAreHushed()) return;
  const shownAt = steadyNow();
  const answer = (button: AlertButton | undefined) => {
    // Nobody has read it by then: the touch was meant for what lay below, and the system has closed the dialog.
    if (steadyNow() - shownAt < UNSEEN_MS) showAlert(title, message, buttons);
    else button?.onPress?.();
  };
  const onDismiss = () =>
    answer(
      buttons.find((button) => button.style === "cancel") ?? (buttons.length === 1 ? buttons[0] : undefined),
    );
  const answering = buttons.map((button) => ({ ...button, onPress: () => answer(button) }));
  Alert.alert(title, message, answering, { cancelable: true, onDismiss });
}
