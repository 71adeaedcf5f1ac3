import { copyText } from "@/platform/clipboard";
import { NotificationFeedbackType, notificationAsync } from "@/ui/haptics";

/** Puts a text on the clipboard and tells the user, unless there is no text or the phone refuses. */
export async function copyWithSign(text: string, tell: () => void): Promise<void> {
  if (text === "") return;
  try {
    await copyText(text);
  } catch {
    return;
  }
  tell();
  notificationAsync(NotificationFeedbackType.Success).catch(() => {});
}
