/*
 * Opens the settings host with "konto" as its initial page.
 */
import { SettingsHost } from "@/account/settings/SettingsHost";

export default function Route() {
  return <SettingsHost initial="konto" />;
}
