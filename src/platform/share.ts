import { Share } from "react-native";

/** Opens the phone's share sheet with a text. Apps that know subjects, such as e-mail, take the title for one. */
export async function shareText(text: string, title?: string): Promise<void> {
  await Share.share({ message: text, title }, { dialogTitle: title, subject: title });
}
