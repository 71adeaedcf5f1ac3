import { Linking } from "react-native";
import { getCustomTabsSupportingBrowsersAsync, openBrowserAsync } from "expo-web-browser";

/**
 * Opens a page in a browser tab that belongs to the app. The browser is named, because the phone would hand an
 * address on the service's own host straight back to this app.
 */
export async function openInBrowser(url: string): Promise<void> {
  const { preferredBrowserPackage, browserPackages } = await getCustomTabsSupportingBrowsersAsync();
  await openBrowserAsync(url, { browserPackage: preferredBrowserPackage ?? browserPackages[0] });
}

/** Hands an address to whichever app the phone has for it. */
export async function openSystemBrowser(url: string): Promise<void> {
  await Linking.openURL(url);
}
