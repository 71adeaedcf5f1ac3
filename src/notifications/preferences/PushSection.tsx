/*
 * Shows the phone's push permission and the one step that can change it. Nothing is drawn until
 * there is a view; then a granted permission gives just the row, one that can still be asked for
 * adds a button, and otherwise a row leads to the phone's settings.
 */
import { useEffect } from "react";
import { openAppSettings } from "@/platform/appSettings";
import { announce } from "@/platform/spoken/announce";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { ValueRow } from "@/ui/rows/ValueRow";
import { useT } from "@/ui/text/localisation";
import { notificationSettingsMessages } from "./notificationSettingsMessages";
import type { usePushPermission } from "./usePushPermission";

/** Whether this phone gets push notifications, and the way to get them. */
export function PushSection({ view, ask }: ReturnType<typeof usePushPermission>) {
  const t = useT(notificationSettingsMessages);
  const justGranted = view?.justGranted === true;
  // Depends on the boolean and not on view, so a new view with the same answer isn't announced
  // again. It must stay above the early return, since hooks have to run on every render.
  useEffect(() => {
    if (justGranted) announce(t.pushJustOnFooter);
  }, [justGranted, t.pushJustOnFooter]);

  if (!view) return null;
  const { granted, canAskAgain } = view;
  const onFooter = justGranted ? t.pushJustOnFooter : t.pushOnFooter;
  return (
    <Section title={t.pushOnPhone} footer={granted ? onFooter : t.pushOffFooter}>
      <ValueRow label={t.pushNotifications} value={granted ? t.on : t.off} />
      {!granted && canAskAgain && <ButtonRow label={t.turnOnPush} onPress={() => void ask()} />}
      {!granted && !canAskAgain && (
        <NavRow external label={t.openSettings} onPress={() => void openAppSettings().catch(() => {})} />
      )}
    </Section>
  );
}
