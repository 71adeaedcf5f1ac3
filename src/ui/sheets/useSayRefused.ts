import { showAlert } from "@/platform/alert";
import { openAppSettings } from "@/platform/appSettings";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { permissionMessages } from "@/ui/text/permissionMessages";

/** Tells what the phone keeps from the app, and leads to where the user can allow it. */
export function useSayRefused(): (title: string) => void {
  const { cancel } = useT(commonMessages);
  const t = useT(permissionMessages);
  return (title) =>
    showAlert(title, t.allowInSettings, [
      { text: cancel, style: "cancel" },
      { text: t.openSettings, onPress: () => void openAppSettings().catch(() => {}) },
    ]);
}
