import { Alert } from "react-native";
import type { AlertButton, DialogEnd, Question } from "./AlertQueue";
import { UNSEEN_MS } from "./presses/underFinger";
import { steadyNow } from "./steadyClock";

/** Android shows one at a time: the next one takes its place, and it can't be taken away otherwise. */
export function openDialog(
  { title, message, buttons }: Question,
  { answered, unread }: DialogEnd,
): () => void {
  const shownAt = steadyNow();
  const answer = (button?: AlertButton) => {
    // Nobody has read it by then: the touch was meant for what lay below, and the system has closed the dialog.
    if (steadyNow() - shownAt < UNSEEN_MS) unread();
    else answered(button);
  };
  const answering = buttons.map((button) => ({ ...button, onPress: () => answer(button) }));
  Alert.alert(title, message, answering, { cancelable: true, onDismiss: answer });
  return () => {};
}
