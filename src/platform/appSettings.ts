import { Linking } from "react-native";

/** Opens the phone's own page for this app, where the user allows it what they had refused. */
export async function openAppSettings(): Promise<void> {
  await Linking.openSettings();
}
