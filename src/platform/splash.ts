/*
 * Holds the splash screen until `hideSplash` is called.
 */
import * as SplashScreen from "expo-splash-screen";

export async function keepSplash(): Promise<void> {
  await SplashScreen.preventAutoHideAsync();
}

export function hideSplash(): void {
  SplashScreen.hide();
}
